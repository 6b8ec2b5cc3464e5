/*
 * Fills three option pages about languages and carries out what the player picks there. In the
 * first, a choice is written to the saved settings, and then the menu and the page are refreshed
 * from them. The second runs a command on the folder of the players' own languages. The third
 * builds its list from three fixed languages and the players' own, and changes the setting in
 * memory only. Each page gives the same labels to its cells and its TextRadio, so one index serves
 * both.
 */
#include "engine/language_pages.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/options_menu.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "framework/storage.h"
#include "localization/custom_languages.h"
#include "localization/localization_manager.h"

namespace pellorin {
namespace {

constexpr int kColumns = 3;
constexpr int kOpenFolder = 1;  // index of the command that opens the folder with the players' own languages
constexpr std::string_view kSource = LocalizationManager::LanguageTraditionalChinese;

// These names are the same in all languages.
constexpr std::pair<std::string_view, std::string_view> kLanguageNames[] = {
    {"English", "English"},
    {"SimpifedChinsese", "简体中文"},  // untranslated
    {"Russian", "Русский"},
    {"Korean", "한국어"},  // untranslated
    {"Thai", "ภาษาไทย (MachineTranslated)"},
    {"Khmer", "ភាសាខ្មែរ (MachineTranslated)"},
    {"Vietnamese", "Tiếng Việt (MachineTranslated)"},
    {"Indonesian", "bahasa Indonesia (MachineTranslated)"},
    {"Burmese", "မြန်မာဘာသာ (MachineTranslated)"},
    {"Japanese", "日本語"},  // untranslated
    {"German", "Deutsch"},
    {"Spanish_EU", "Español"},
};

const std::vector<std::string>& All() {
    return LocalizationManager::Instance->Languages();
}

}  // namespace

Languages::Languages(Object& root, SystemOptionsUiMainNav& menu) : OptionSubPage(root), _navMain(menu) {
    std::vector<Ref<Text>> labels = FillRow(*root.Find("Language"), All().size());
    for (size_t i = 0; i < labels.size(); ++i) {
        const std::string& language = All()[i];
        TextStyle& style = labels[i]->Style;
        labels[i]->Words = NameOf(language);
        style.Region = LocalizationManager::Instance->GetFontSetting(language).Region;
        // Scales the label by the ratio of the two font sizes: if the source language has 40 and
        // this one 30, the label keeps 0.75 of its size.
        style.Size *= static_cast<float>(LocalizationManager::GetFontSize(language)) /
                      static_cast<float>(LocalizationManager::GetFontSize(kSource));
    }
    // SetCells comes first because the next line moves the labels away.
    SetCells(labels, kColumns);
    _textRadio = TextRadio(std::move(labels));
}

// A language without a row gets kSource, which is also how Traditional Chinese gets its name. A
// new language therefore needs a row in kLanguageNames.
std::string_view Languages::NameOf(std::string_view language) {
    auto row =
        std::ranges::find(kLanguageNames, language, &std::pair<std::string_view, std::string_view>::first);
    return row != std::end(kLanguageNames) ? row->second : kSource;
}

void Languages::Confirm() {
    // The cast turns a negative index into a huge one, so this test rejects both ends.
    if (static_cast<size_t>(Index()) >= All().size()) {
        return;
    }
    SaveUniversal::Current.Language_String = All()[static_cast<size_t>(Index())];
    SaveUniversal::Current.Save();
    _navMain.RefreshLite();
    _navMain.AllRefresh();
    RefreshLite();
}

void Languages::RefreshLite() {
    auto current = std::ranges::find(All(), SaveUniversal::Current.Language_String);
    // If the saved language isn't in the list, the index is All().size(), one past the last
    // language.
    _textRadio.SetIndex(static_cast<int>(current - All().begin()));
    FitCursor();
}

LanguageCommands::LanguageCommands(Object& root) : OptionSubPage(root) {
    std::vector<Text*> labels;
    root.CollectBelow(labels, true);
    _textRadio = TextRadio({labels.begin(), labels.end()});
    SetCells(_textRadio.Texts(), 1);
}

void LanguageCommands::OpenFolder() {
    LocalizationJson::Languages();  // creates an example if the player has no language of their own yet
    OpenInFileBrowser::Open(LocalizationJson::FolderPath());
}

void LanguageCommands::Confirm() {
    if (Index() == kOpenFolder) {
        OpenFolder();
    }
}

// Marks the cell at the cursor, unlike Languages::RefreshLite, which marks the saved language.
void LanguageCommands::RefreshLite() {
    _textRadio.SetIndex(Index());
    FitCursor();
}

LanguagesSelection::LanguagesSelection(Object& root) : OptionSubPage(root) {
    std::vector<Text*> labels;
    root.Find("Right/List")->CollectBelow(labels, true);
    _textRadio = TextRadio({labels.begin(), labels.end()});
    SetCells(_textRadio.Texts(), 1);
    Refresh();
}

void LanguagesSelection::Refresh() {
    _data = {std::string(kSource), std::string(LocalizationManager::LanguageSimpifedChinsese),
             std::string(LocalizationManager::LanguageEnglish)};
    // Taken before the players' languages are added: entries below this index are shown through
    // NameOf, later ones as they stand in the data. With two such languages Height is 5, and
    // labels from index 5 on become blank.
    size_t builtIn = _data.size();
    std::ranges::copy(LocalizationJson::Languages(), std::back_inserter(_data));
    Height = static_cast<int>(_data.size());
    for (size_t i = 0; const Ref<Text>& label : _textRadio.Texts()) {
        label->Words = i >= _data.size() ? "" : i < builtIn ? Languages::NameOf(_data[i]) : _data[i];
        ++i;
    }
}

void LanguagesSelection::Confirm() {
    if (static_cast<size_t>(Index()) < _data.size()) {
        SaveUniversal::Current.Language_String = _data[static_cast<size_t>(Index())];
    } else {
        MainEngine::Instance()->Ui->PopMessage("無效的選項");
    }
}

void LanguagesSelection::RefreshLite() {
    _textRadio.SetIndex(Index());
    FitCursor();
}

}  // namespace pellorin
