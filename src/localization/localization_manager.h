#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/game_side.h"
#include "host/drawing/text.h"

namespace redev {

// One text in all languages; the source text is the key. The columns' names are also the languages' names in
// the settings.
struct FromJsonRow {
    static constexpr std::array<std::string_view, 7> kColumns = {
        "key", "English", "SimpifedChinsese", "Japanese", "German", "Spanish_EU", "Korean"};

    std::array<std::string, kColumns.size()> Texts;

    const std::string& Key() const { return Texts[0]; }
    // None where there is no such column.
    const std::string* Column(std::string_view name) const;
};

// The region whose shapes a language's characters take.
struct FontSetting {
    FontRegion Region = FontRegion::TraditionalChinese;
};

enum class Language : int {
    Alien = 0,
    TraditionalChinese = 1,
    SimpifedChinsese = 2,
    English = 3,
    Japanese = 4,
    Russian = 5,
};

// Source texts that scene scripts ask for.
struct Terms {
    static constexpr std::string_view ConfirmToTowerDefenceStage = "準備開始製作傳奇料理了嗎？";
    static constexpr std::string_view Surrender = "屈服於普粹的意志？";
};

// A source text that a record holds, with what its translators are given and give back.
struct TranslationRow {
    // Words of somebody whom nobody understands.
    static constexpr std::array<std::string_view, 3> AlienLanguage = {
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfdsf sdfasdfas fdsfasdfsd fsdfa dfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesddfasf df asfd sdf adfdfa sfgabc vdfas"};

    std::string Original;
    std::string DescriptionForTranslator;
    std::string SimpifedChinese;  // for the translators' files; the screen shows the table's
    std::string English;

    TranslationRow() = default;
    TranslationRow(std::string_view original);

    // Translated; empty as long as there is no table.
    std::string Text() const;
    const std::string& Key() const { return Original; }
};

// The game's texts are written in Traditional Chinese, and translated at the moment they are shown: from this
// table, into the language that the settings name. There is one; the game manager holds it.
class LocalizationManager : public ITranslator {
public:
    static constexpr std::string_view LanguageEnglish = "English", LanguageJapanese = "Japanese",
                                      LanguageKorean = "Korean", LanguageBurmese = "Burmese",
                                      LanguageThai = "Thai", LanguageKhmer = "Khmer",
                                      LanguageVietnam = "Vietnamese",
                                      LanguageTraditionalChinese = "繁體中文",  // untranslated
        LanguageSimpifedChinsese = "SimpifedChinsese";

    static inline LocalizationManager* Instance = nullptr;

    // Quotes and dots are as wide as Latin letters want them in the Korean face alone.
    FontSetting English{FontRegion::Korean}, JapaneseFontSetting{FontRegion::Japanese}, DefaultFont,
        SChinese{FontRegion::SimplifiedChinese}, KoreanFontSetting{FontRegion::Korean};

    LocalizationManager() = default;
    ~LocalizationManager() override;
    LocalizationManager(const LocalizationManager&) = delete;

    // Labels and records ask this one from now on.
    void Enable() { Translator = Instance = this; }

    // Reads the table. Until then every text is missing from it.
    void Init();
    // The languages in the order of the language page; empty until Init.
    const std::vector<std::string>& Languages() const { return _languages; }

    // The words to show for a source text: its translation, another language's, or a mark that there is none.
    std::string Translate(std::string_view text) const override;
    // The same; true only if it is a translation into the current language.
    bool TryTranslate(std::string_view text, std::string& result) const;

    redev::Language Language() const;  // German and others read English: Language_String tells them apart
    // Refused: the language is changed in the settings.
    void SetLanguage(redev::Language language);

    const FontSetting& GetFontSetting(std::string_view language) const;
    const FontSetting& CurrentFont() const;
    static int GetFontSize(std::string_view language);
    static int FontSize();
    // Labels grow by half in English, which needs longer words.
    static float FontSizeScaler();
    static int GetFoitSize(int size);

    const std::unordered_map<std::string, FromJsonRow>& TheDictionary() const { return _dictionary; }

    // --- For translators (translation_files.h) ---
    // Writes a file for each kind of record into the data folder, and takes back what was changed there. It
    // counts until the game ends.
    void Export();
    void ExportMissing();  // leaves the files that are there, which somebody may have worked on
    void ImportAll();
    static std::string FolderPath();
    static void DeleteLocalizationFiles();
    // A source text as translators get it. There is one row for each text, however many records show it.
    // Changes of a row show from ApplyRows on.
    TranslationRow& RowOf(const std::string& source);
    void ApplyRows();

private:
    // The text in a language of the player's own making; none if that language has no such text.
    const std::string* CustomText(const std::string& language, const std::string& text) const;

    std::unordered_map<std::string, FromJsonRow> _dictionary;
    std::vector<std::string> _languages;
    std::map<std::string, TranslationRow> _rows;  // those that were asked for
    mutable std::string _customLanguage;          // whose file was looked for last
    mutable std::unordered_map<std::string, std::string> _customTexts;
};

// The rows of a tab-separated table whose first line names the columns. Keys are unique, the first one wins.
std::vector<FromJsonRow> ReadTranslations(std::string_view table);

}  // namespace redev
