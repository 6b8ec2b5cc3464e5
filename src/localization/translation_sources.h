#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "framework/names.h"
#include "host/storage/json.h"

// Translations from other tools. They are used to fill the table; the game itself doesn't use them.
namespace redev {

using TextsBySource = std::unordered_map<std::string, std::string>;

// The sheets of a spreadsheet, each saved as a web page.
struct HtmlLocalizationFiles {
    std::string Dias, Terms, Locaztions, Items;

    // The indices of the columns for a language.
    struct Columns {
        int Key, Value;
    };
    // Returns an empty map if there are no dialogues.
    TextsBySource GetLangauge(Columns dialogues, Columns terms, Columns items, Columns descriptions) const;
    TextsBySource GetEnglish() const { return GetLangauge({4, 7}, {0, 5}, {2, 5}, {7, 9}); }
    std::string GetAllText() const;

    // Adds the texts of two columns of a page's tables; later rows replace earlier ones.
    static void Table(std::string_view page, TextsBySource& texts, Columns columns);
};

// A JSON object with lists of dialogues, terms, locations and items, in all languages.
class LocalizationJsonDeserializer {
public:
    std::string Json;

    void Init();  // logs the first term, to show that the text can be read
    TextsBySource GetJapanese();

private:
    const host::Json& Root();
    std::optional<host::Json> _root;  // empty until it is read
};

}  // namespace redev
