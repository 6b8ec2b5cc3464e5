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

// One text in all languages. Its key is the untranslated text. The settings use the names of these columns as
// the names of the languages.
struct FromJsonRow {
    static constexpr std::array<std::string_view, 7> kColumns = {
        "key", "English", "SimpifedChinsese", "Japanese", "German", "Spanish_EU", "Korean"};

    std::array<std::string, kColumns.size()> Texts;

    const std::string& Key() const { return Texts[0]; }
    // Returns null if there is no such column.
    const std::string* Column(std::string_view name) const;
};

// Which form of the Chinese characters a language uses.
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

// Untranslated texts that the scripts of scenes use.
struct Terms {
    static constexpr std::string_view ConfirmToTowerDefenceStage = "準備開始製作傳奇料理了嗎？";
    static constexpr std::string_view Surrender = "屈服於普粹的意志？";
};

// An untranslated text with its translations, and a note for translators.
struct TranslationRow {
    // The words of a character whom nobody understands.
    static constexpr std::array<std::string_view, 3> AlienLanguage = {
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfdsf sdfasdfas fdsfasdfsd fsdfa dfadfagedvcxvag dfasdfewgdvcv sdfwesdgabc vdfas",
        "dsfadfagedvcxvag dfasdfewgdvcv sdfwesddfasf df asfd sdf adfdfa sfgabc vdfas"};

    std::string Original;
    std::string DescriptionForTranslator;
    std::string SimpifedChinese;  // only for the translators' files; the game reads its texts from the table
    std::string English;

    TranslationRow() = default;
    TranslationRow(std::string_view original);

    // Returns the translation, or an empty text if there is no LocalizationManager.
    std::string Text() const;
    const std::string& Key() const { return Original; }
};

// The game's texts are written in Traditional Chinese. Each text is translated when it is shown. The
// translation comes from this table, and the language from the settings. There is one LocalizationManager,
// which QSManager owns.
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

    // Makes labels and all other code use this manager.
    void Enable() { Translator = Instance = this; }

    // Reads the table of translations. Until then the table is empty.
    void Init();
    // Returns the languages in the order of the language page. Returns an empty list until Init is called.
    const std::vector<std::string>& Languages() const { return _languages; }

    // Returns the translation of an untranslated text. If it is missing, returns the English translation. If
    // that is missing, too, returns the untranslated text, usually with a note that the translation is
    // missing.
    std::string Translate(std::string_view text) const override;
    // Like Translate, but also returns whether `result` is a translation into the current language, not the
    // English or the untranslated text.
    bool TryTranslate(std::string_view text, std::string& result) const;

    // Returns English for languages that the enum doesn't have, such as German; Language_String has the exact
    // name.
    redev::Language Language() const;
    // Logs an error and changes nothing, because only the settings may change the language.
    void SetLanguage(redev::Language language);

    const FontSetting& GetFontSetting(std::string_view language) const;
    const FontSetting& CurrentFont() const;
    static int GetFontSize(std::string_view language);
    static int FontSize();
    // Returns the factor for the font size of labels: 1.5 for languages with long words, such as English, and
    // 1 for all others.
    static float FontSizeScaler();
    static int GetFoitSize(int size);

    const std::unordered_map<std::string, FromJsonRow>& TheDictionary() const { return _dictionary; }

    // --- For translators (translation_files.h) ---
    // Export writes a file for each kind of text into the data folder, ImportAll reads the changed files. The
    // changes apply until the game ends.
    void Export();
    void ExportMissing();  // doesn't overwrite existing files, because somebody may have edited them
    void ImportAll();
    static std::string FolderPath();
    static void DeleteLocalizationFiles();
    // Returns the row for an untranslated text. There is only one row for each text, even if the game uses
    // the text several times. If you change a row, call ApplyRows to see the change in the game.
    TranslationRow& RowOf(const std::string& source);
    void ApplyRows();

private:
    // Returns the translation from the file of a language that a player has added. Returns null if `language`
    // isn't such a language, or if its file doesn't have this text.
    const std::string* CustomText(const std::string& language, const std::string& text) const;

    std::unordered_map<std::string, FromJsonRow> _dictionary;
    std::vector<std::string> _languages;
    std::map<std::string, TranslationRow> _rows;  // all rows that RowOf has returned
    mutable std::string _customLanguage;          // the language whose file was read last
    mutable std::unordered_map<std::string, std::string> _customTexts;
};

// Reads a table whose columns are separated by tabs. The first line has the names of the columns. If a key
// occurs twice, only the first row is used.
std::vector<FromJsonRow> ReadTranslations(std::string_view table);

}  // namespace redev
