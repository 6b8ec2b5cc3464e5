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
    // Returns null if there is no such column.
    const std::string* Column(std::string_view name) const;
};

// The region whose forms of Chinese characters a language uses.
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

// Source texts that scene scripts use.
struct Terms {
    static constexpr std::string_view ConfirmToTowerDefenceStage = "準備開始製作傳奇料理了嗎？";
    static constexpr std::string_view Surrender = "屈服於普粹的意志？";
};

// A source text with a note for translators, and their translations.
struct TranslationRow {
    // Texts of a character whom nobody understands.
    static constexpr std::array<std::string_view, 3> AlienLanguage = {
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfdsf sdfasdfas fdsfasdfsd fsdfa dfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesddfasf df asfd sdf adfdfa sfgabc vdfas"};

    std::string Original;
    std::string DescriptionForTranslator;
    std::string SimpifedChinese;  // for the translators' files; the game shows the table's text
    std::string English;

    TranslationRow() = default;
    TranslationRow(std::string_view original);

    // Returns the translation; empty while there is no table.
    std::string Text() const;
    const std::string& Key() const { return Original; }
};

// The game's texts are written in Traditional Chinese. They are translated when they are shown: from this
// table, into the language of the settings. There is one manager, which belongs to the game manager.
class LocalizationManager : public ITranslator {
public:
    static constexpr std::string_view LanguageEnglish = "English", LanguageJapanese = "Japanese",
                                      LanguageKorean = "Korean", LanguageBurmese = "Burmese",
                                      LanguageThai = "Thai", LanguageKhmer = "Khmer",
                                      LanguageVietnam = "Vietnamese",
                                      LanguageTraditionalChinese = "繁體中文",  // untranslated
        LanguageSimpifedChinsese = "SimpifedChinsese";

    static inline LocalizationManager* Instance = nullptr;

    // Only the Korean font has quotation marks and dots of the right width for Latin letters.
    FontSetting English{FontRegion::Korean}, JapaneseFontSetting{FontRegion::Japanese}, DefaultFont,
        SChinese{FontRegion::SimplifiedChinese}, KoreanFontSetting{FontRegion::Korean};

    LocalizationManager() = default;
    ~LocalizationManager() override;
    LocalizationManager(const LocalizationManager&) = delete;

    // Makes this the manager that labels and all other code use.
    void Enable() { Translator = Instance = this; }

    // Reads the table, which is empty until then.
    void Init();
    // The languages in the order of the language page; empty until Init.
    const std::vector<std::string>& Languages() const { return _languages; }

    // Returns the text to show for a source text: its translation, else the English one, else the source
    // text, as a rule with a note that the translation is missing.
    std::string Translate(std::string_view text) const override;
    // Like Translate, but returns true only if `result` is a translation into the current language.
    bool TryTranslate(std::string_view text, std::string& result) const;

    redev::Language Language() const;  // English for German and others; Language_String has the exact one
    // Only logs an error: the language is changed in the settings.
    void SetLanguage(redev::Language language);

    const FontSetting& GetFontSetting(std::string_view language) const;
    const FontSetting& CurrentFont() const;
    static int GetFontSize(std::string_view language);
    static int FontSize();
    // Labels are one and a half times as large in English, because its words are longer.
    static float FontSizeScaler();
    static int GetFoitSize(int size);

    const std::unordered_map<std::string, FromJsonRow>& TheDictionary() const { return _dictionary; }

    // --- For translators (translation_files.h) ---
    // Export writes a file for each kind of text into the data folder, ImportAll reads the changed files. The
    // changes apply until the game ends.
    void Export();
    void ExportMissing();  // keeps existing files, which somebody may have edited
    void ImportAll();
    static std::string FolderPath();
    static void DeleteLocalizationFiles();
    // Returns the translators' row of a source text. There is one row for each text, however often the game
    // uses it. Changes of a row are shown after ApplyRows.
    TranslationRow& RowOf(const std::string& source);
    void ApplyRows();

private:
    // Returns the text in a language that the player has made; null if that language doesn't have it.
    const std::string* CustomText(const std::string& language, const std::string& text) const;

    std::unordered_map<std::string, FromJsonRow> _dictionary;
    std::vector<std::string> _languages;
    std::map<std::string, TranslationRow> _rows;  // the rows that RowOf has returned
    mutable std::string _customLanguage;          // the language whose file was read last
    mutable std::unordered_map<std::string, std::string> _customTexts;
};

// Returns the rows of a tab-separated table whose first line has the columns' names. If a key occurs twice,
// the first row is used.
std::vector<FromJsonRow> ReadTranslations(std::string_view table);

}  // namespace redev
