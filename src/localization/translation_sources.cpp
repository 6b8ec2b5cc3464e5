/*
 * Builds maps from source text to translation out of two inputs, HTML tables and a JSON text. For
 * the tables, Elements narrows a page to bodies, rows and cells, which are views into the page,
 * and GetEndText cuts a cell down to its text. Decoded replaces entities only after that, so a
 * decoded "<" can't be taken for the start of a tag. The JSON methods share one parsed tree, which
 * Root creates on first use.
 */
#include "localization/translation_sources.h"

#include <charconv>
#include <vector>

#include "host/base/log.h"

namespace redev {
namespace {

constexpr std::pair<std::string_view, std::string_view> kEntities[] = {
    {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", "\u00a0"},
};

// Appends the code point as UTF-8. For 0xe9, `more` is 1: the first byte is 0xc0 | 3 = 0xc3, and
// the loop adds 0x80 | 0x29 = 0xa9.
void AppendLetter(std::string& text, unsigned code) {
    if (code < 0x80) {
        text += static_cast<char>(code);
        return;
    }
    int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;  // bytes of this character after its first byte
    constexpr unsigned kFirst[] = {0, 0xc0, 0xe0, 0xf0};
    text += static_cast<char>(kFirst[more] | (code >> (6 * more)));
    while (more-- > 0) {
        text += static_cast<char>(0x80 | ((code >> (6 * more)) & 0x3f));
    }
}

// Appends the character for an HTML name such as "amp", which stands between "&" and ";". Returns false if
// the name is unknown.
bool AppendEntity(std::string& text, std::string_view name) {
    for (auto [known, letter] : kEntities) {
        if (name == known) {
            text += letter;
            return true;
        }
    }
    if (!name.starts_with('#')) {
        return false;
    }
    bool isHex = name.starts_with("#x") || name.starts_with("#X");
    name.remove_prefix(isHex ? 2 : 1);
    unsigned code = 0;
    auto [end, failure] = std::from_chars(name.data(), name.data() + name.size(), code, isHex ? 16 : 10);
    // The number must fill the whole name, so "#65x" is refused although from_chars reads 65 from
    // it. Nothing has been appended by then, which lets Decoded copy the "&" instead.
    if (failure != std::errc() || end != name.data() + name.size() || code > 0x10ffff) {
        return false;
    }
    AppendLetter(text, code);
    return true;
}

// Replaces entities in one pass and doesn't look at its own output again, so "&amp;lt;" becomes
// "&lt;" and not "<".
std::string Decoded(std::string_view html) {
    std::string text;
    while (!html.empty()) {
        size_t end = html[0] == '&' ? html.find(';') : std::string_view::npos;
        if (end != std::string_view::npos && AppendEntity(text, html.substr(1, end - 1))) {
            html.remove_prefix(end + 1);
        } else {
            // A lone "&" ends up here too. In "A & B &lt;" the first "&" finds the distant ";",
            // but " B &lt" is no known name, so only one character is copied and the real entity
            // is still found.
            text += html[0];
            html.remove_prefix(1);
        }
    }
    return text;
}

// Returns the contents of all HTML elements with this name. Doesn't support elements of the same name inside
// each other.
std::vector<std::string_view> Elements(std::string_view html, std::string_view name) {
    const std::string open = "<" + std::string(name), close = "</" + std::string(name) + ">";
    std::vector<std::string_view> contents;
    for (size_t at = 0; (at = html.find(open, at)) != std::string_view::npos;) {
        at += open.size();
        if (html.substr(at, 1).find_first_of("> \t\r\n") != 0) {
            continue;  // this is another element, whose name only begins in the same way
        }
        // If the tag has no ">", `begin` becomes the size of the text and the content is empty.
        // Without a closing tag, the content runs to the end of the text.
        size_t begin = std::min(html.find('>', at), html.size() - 1) + 1;
        size_t end = std::min(html.find(close, begin), html.size());
        contents.push_back(html.substr(begin, end - begin));
        at = end;
    }
    return contents;
}

// Returns the text of a table cell. Skips the tags before the text, and ignores everything after a line
// break.
std::string_view GetEndText(std::string_view cell) {
    while (cell.starts_with('<')) {
        if (cell.starts_with("</") || cell.starts_with("<br")) {
            return {};
        }
        // An unfinished tag removes the rest of the cell, which ends the loop.
        cell.remove_prefix(std::min(cell.find('>'), cell.size() - 1) + 1);
    }
    return cell.substr(0, cell.find('<'));
}

}  // namespace

void HtmlLocalizationFiles::Table(std::string_view page, TextsBySource& texts, Columns columns) {
    for (std::string_view body : Elements(page, "tbody")) {
        for (std::string_view row : Elements(body, "tr")) {
            std::vector<std::string_view> cells = Elements(row, "td");
            // Skips rows with too few cells. The dialogues of GetEnglish use columns 4 and 7, so
            // their rows need at least 8.
            if (std::max(columns.Key, columns.Value) < static_cast<int>(cells.size())) {
                texts[std::string(GetEndText(cells[static_cast<size_t>(columns.Key)]))] =
                    Decoded(GetEndText(cells[static_cast<size_t>(columns.Value)]));
            }
        }
    }
}

TextsBySource HtmlLocalizationFiles::GetLangauge(Columns dialogues, Columns terms, Columns items,
                                                 Columns descriptions) const {
    TextsBySource texts;
    if (!Dias.empty()) {
        Table(Dias, texts, dialogues);
        Table(Terms, texts, terms);
        Table(Items, texts, items);
        // The same sheet is read twice, because names and descriptions stand in different columns
        // of a row.
        Table(Items, texts, descriptions);
    }
    return texts;
}

std::string HtmlLocalizationFiles::GetAllText() const {
    return Decoded(Dias + Terms + Locaztions + Items);
}

const host::Json& LocalizationJsonDeserializer::Root() {
    if (!_root) {
        std::string reason;
        // `_root` gets its value before the reading, so a failure is logged once and not tried
        // again. Json must be filled before the first call, as later changes to it have no effect.
        if (!host::Json::Read(Json, _root.emplace(), &reason)) {
            LogError(reason, "the translations' JSON text");
        }
    }
    return *_root;
}

void LocalizationJsonDeserializer::Init() {
    const host::Json* terms = Root().Find("Terms");
    if (terms && !terms->Items().empty()) {
        LogMessage(terms->Items()[0].Write());
    }
}

TextsBySource LocalizationJsonDeserializer::GetJapanese() {
    struct Place {
        const char *List, *Source, *Translation;
    };
    TextsBySource texts;
    for (const Place& place : {Place{"Dialogue", "text", "text_jp"},
                               {"Terms", "Original", "Japanese"},
                               {"Locations", "Original", "Japanese"},
                               {"Items", "Name", "Name_jp"},
                               {"Items", "Description", "Description_jp"}}) {
        if (const host::Json* list = Root().Find(place.List)) {
            for (const host::Json& entry : list->Items()) {
                texts[entry.Text(place.Source)] = entry.Text(place.Translation);
            }
        }
    }
    return texts;
}

}  // namespace redev
