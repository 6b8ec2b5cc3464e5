/*
 * Translates the game's texts when they are shown. Init merges the files of the texts folder into
 * one dictionary, with the untranslated text as the key. TryTranslate looks there after it has
 * asked the player's own language file through CustomText. The current language isn't kept here
 * but read from the settings at each call, so a change there applies to the next lookup. The name
 * of the language also decides the font region and size.
 */
#include "localization/localization_manager.h"

#include <algorithm>
#include <filesystem>
#include <unordered_set>

#include "engine/settings.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/line_breaks.h"
#include "host/drawing/picture.h"
#include "host/storage/files.h"
#include "localization/custom_languages.h"

namespace redev {
namespace {

constexpr std::string_view kNotListed = "未收錄：";            // untranslated
constexpr std::string_view kNotTranslated = "未翻譯：";        // untranslated
// The constructor of TranslationRow puts this note or the next one before the text. ApplyRows
// tells by them that a row has no translation yet.
constexpr std::string_view kNotInSimplified = "簡中未翻譯：";  // untranslated
constexpr std::string_view kNotInEnglish = "英文未翻譯：";     // untranslated

constexpr int kWideFontSize = 18;  // font size of labels in English and Vietnamese
constexpr int kFontSize = 12;

// Returns the folder of the translations. It is next to the code and has a file for each subject.
std::filesystem::path TextFolder() {
    return std::filesystem::path(ArtFolder()).parent_path() / "src/localization/texts";
}

bool IsBlank(std::string_view text) {
    return text.find_first_not_of(" \t\r\n") == std::string_view::npos;
}

bool HasLongWords(std::string_view language) {
    return language == LocalizationManager::LanguageEnglish ||
           language == LocalizationManager::LanguageVietnam;
}

const std::string& CurrentLanguage() {
    return SaveUniversal::Current.Language_String;
}

// Returns the text of a table's cell. In the table, a line break is written as a backslash and the letter n.
std::string Cell(std::string_view text) {
    std::string cell(text);
    for (size_t at = 0; (at = cell.find("\\n", at)) != std::string::npos; ++at) {
        cell.replace(at, 2, "\n");
    }
    return cell;
}

// Logs each text only once, because many labels may show it.
void LogMissingText(const std::string& text) {
    static std::unordered_set<std::string> told;
    if (told.insert(text).second) {
        LogError("there is no such text in src/localization/texts", text);
    }
}

std::string Joined(std::string_view a, std::string_view b, std::string_view c = {}) {
    return std::string(a).append(b).append(c);
}

}  // namespace

// The position in kColumns is also the position in Texts: Japanese is at 3, so its text is
// Texts[3]. The pointer is valid only as long as the row.
const std::string* FromJsonRow::Column(std::string_view name) const {
    auto column = std::ranges::find(kColumns, name);
    return column != kColumns.end() ? &Texts[static_cast<size_t>(column - kColumns.begin())] : nullptr;
}

// The header, keys and cells are views into the table, so it has to exist until the function
// returns. The rows hold copies, so callers may pass a temporary string.
std::vector<FromJsonRow> ReadTranslations(std::string_view table) {
    std::vector<FromJsonRow> rows;
    std::vector<std::string_view> header;
    std::unordered_set<std::string_view> keys;
    for (std::string_view line : Split(table, '\n')) {
        if (line.ends_with('\r')) {
            line.remove_suffix(1);
        }
        if (line.empty()) {
            continue;
        }
        std::vector<std::string_view> cells = Split(line, '\t');
        if (header.empty()) {
            header = std::move(cells);
            for (std::string_view language : header) {
                const auto& known = FromJsonRow::kColumns;
                // An unknown column gets a warning but stays in the header, or the cells after it
                // would move to the wrong language.
                if (std::ranges::find(known, language) == known.end()) {
                    LogWarning("a column of texts is left out, since no language has this name", language);
                }
            }
            continue;
        }
        // Skips a key that appears a second time. All blank keys count as the same key.
        if (!keys.insert(IsBlank(cells[0]) ? std::string_view() : cells[0]).second) {
            continue;
        }
        FromJsonRow& row = rows.emplace_back();
        row.Texts[0] = Cell(cells[0]);
        // Missing cells at the end of a line leave their texts empty, and cells beyond the header
        // are ignored.
        for (size_t i = 0; i < std::min(cells.size(), header.size()); ++i) {
            auto column = std::ranges::find(FromJsonRow::kColumns, header[i]);
            if (column != FromJsonRow::kColumns.end()) {
                row.Texts[static_cast<size_t>(column - FromJsonRow::kColumns.begin())] = Cell(cells[i]);
            }
        }
    }
    return rows;
}

LocalizationManager::~LocalizationManager() {
    if (Instance == this) {
        Translator = Instance = nullptr;
    }
}

void LocalizationManager::Init() {
    std::vector<std::filesystem::path> files;
    // With an error code, a missing folder gives no entries instead of an exception, and the empty
    // list is logged below.
    std::error_code failure;
    for (const auto& entry : std::filesystem::directory_iterator(TextFolder(), failure)) {
        files.push_back(entry.path());
    }
    if (files.empty()) {
        LogError("there are no translations", TextFolder().string());
    }
    // The order of a directory is unspecified. Sorting decides which file wins if two translate
    // the same text.
    std::ranges::sort(files);

    SetUnbreakableWords(ReadFile((TextFolder().parent_path() / "words.txt").string()).value_or(""));

    _dictionary.clear();
    for (const std::filesystem::path& file : files) {
        for (FromJsonRow& row : ReadTranslations(ReadFile(file.string()).value_or(""))) {
            // Key() refers to a text inside the row, so the key is copied before the row is moved.
            // If the key is already known, try_emplace keeps the first row.
            std::string key = row.Key();
            if (const auto [known, isNew] = _dictionary.try_emplace(std::move(key), std::move(row)); !isNew) {
                LogError("two rows translate this text, the second in " + file.filename().string(),
                         known->first);
            }
        }
    }

    // Traditional Chinese is the key column, so it gets its own name here. The six columns after
    // it follow, which makes seven languages. Languages made by players aren't added.
    _languages = {std::string(LanguageTraditionalChinese)};
    _languages.insert(_languages.end(), FromJsonRow::kColumns.begin() + 1, FromJsonRow::kColumns.end());
}

std::string LocalizationManager::Translate(std::string_view text) const {
    std::string result;
    TryTranslate(text, result);
    return result;
}

// Tries the player's own file first, then the dictionary, then English. The result is also false
// for a blank text and for Traditional Chinese, where nothing has to be translated, so false
// doesn't always mean a missing text.
bool LocalizationManager::TryTranslate(std::string_view text, std::string& result) const {
    const std::string& language = CurrentLanguage();
    result = text;
    if (IsBlank(text) || language == LanguageTraditionalChinese) {
        return false;
    }
    if (const std::string* own = CustomText(language, result)) {
        result = *own;
        return true;
    }
    auto row = _dictionary.find(result);
    if (row == _dictionary.end()) {
        if (!_dictionary.empty()) {
            LogMissingText(result);
        }
        result.insert(0, kNotListed);
        return false;
    }
    const std::string* translation = row->second.Column(language);
    // The table has no column for this language, as for one that a player has made. The
    // untranslated text is shown without a note.
    if (!translation) {
        return false;
    }
    if (!translation->empty()) {
        result = *translation;
        return true;
    }
    // English is one of kColumns, so this pointer is never null. If English itself is the current
    // language, its empty text leads to the note as well.
    const std::string& english = *row->second.Column(LanguageEnglish);
    result = english.empty() ? Joined(language, kNotTranslated, text) : english;
    return false;
}

// Keeps the file of one language in memory, and reads a file only when the language differs from
// that of the last call. The returned pointer refers to this cache, so use it before the next
// call.
const std::string* LocalizationManager::CustomText(const std::string& language,
                                                   const std::string& text) const {
    if (language != _customLanguage) {
        _customLanguage = language;
        bool isColumn = std::ranges::find(FromJsonRow::kColumns, language) != FromJsonRow::kColumns.end();
        _customTexts = isColumn ? decltype(_customTexts)() : LocalizationJson::Read(language);
    }
    // An empty translation counts as missing, so that TryTranslate goes on to the dictionary.
    auto found = _customTexts.find(text);
    return found != _customTexts.end() && !found->second.empty() ? &found->second : nullptr;
}

Language LocalizationManager::Language() const {
    const std::string& language = CurrentLanguage();
    return language == LanguageJapanese             ? redev::Language::Japanese
           : language == LanguageSimpifedChinsese   ? redev::Language::SimpifedChinsese
           : language == LanguageTraditionalChinese ? redev::Language::TraditionalChinese
                                                    : redev::Language::English;
}

void LocalizationManager::SetLanguage(redev::Language) {
    LogError("the language can be changed in the settings only");
}

// German and Spanish_EU use the Latin setting, though their labels aren't enlarged. A language
// with none of these names gets DefaultFont.
const FontSetting& LocalizationManager::GetFontSetting(std::string_view language) const {
    bool isLatin = HasLongWords(language) || language == "German" || language == "Spanish_EU";
    return isLatin                                ? English
           : language == LanguageJapanese         ? JapaneseFontSetting
           : language == LanguageSimpifedChinsese ? SChinese
           : language == LanguageKorean           ? KoreanFontSetting
                                                  : DefaultFont;
}
const FontSetting& LocalizationManager::CurrentFont() const {
    return GetFontSetting(CurrentLanguage());
}

int LocalizationManager::GetFontSize(std::string_view language) {
    return HasLongWords(language) ? kWideFontSize : kFontSize;
}
int LocalizationManager::FontSize() {
    return GetFontSize(CurrentLanguage());
}
float LocalizationManager::FontSizeScaler() {
    return static_cast<float>(FontSize()) / kFontSize;
}
// Cuts off the fraction: in English, size 15 gives 22.5 and so 22.
int LocalizationManager::GetFoitSize(int size) {
    return static_cast<int>(static_cast<float>(size) * FontSizeScaler());
}

TranslationRow::TranslationRow(std::string_view original)
    : Original(original),
      SimpifedChinese(Joined(kNotInSimplified, original)),
      English(Joined(kNotInEnglish, original)) {}

std::string TranslationRow::Text() const {
    return LocalizationManager::Instance ? LocalizationManager::Instance->Translate(Original) : "";
}

}  // namespace redev
