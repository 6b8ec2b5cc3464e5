#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "framework/names.h"
#include "host/storage/json.h"

// Reads translations from other tools. They are used to fill the translation table. The game itself doesn't
// use them.
namespace redev {

using TextsBySource = std::unordered_map<std::string, std::string>;

// The sheets of a spreadsheet. Each was saved as a web page.
struct HtmlLocalizationFiles {
    std::string Dias, Terms, Locaztions, Items;

    // Which columns have the untranslated texts and the translations into one language.
    struct Columns {
        int Key, Value;
    };
    // Returns an empty map if there are no dialogues.
    TextsBySource GetLangauge(Columns dialogues, Columns terms, Columns items, Columns descriptions) const;
    TextsBySource GetEnglish() const { return GetLangauge({4, 7}, {0, 5}, {2, 5}, {7, 9}); }
    std::string GetAllText() const;

    // Reads two columns of all tables on the page, and adds their texts. If a key occurs again, its later
    // text is used.
    static void Table(std::string_view page, TextsBySource& texts, Columns columns);
};

// A JSON object with lists of dialogues, terms, locations and items, in all languages.
class LocalizationJsonDeserializer {
public:
    std::string Json;

    void Init();  // logs the first term, to show that the JSON text can be read
    TextsBySource GetJapanese();

private:
    const host::Json& Root();
    std::optional<host::Json> _root;  // empty until the JSON text is read
};

}  // namespace redev
