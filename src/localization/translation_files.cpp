/*
 * Writes the translations into files for translators and reads the edited files back. For each
 * entry of kFiles, a function builds records on the rows of RowOf, and a batcher turns the records
 * into text or finds the record for each key in a text. Records remember what they sent and import
 * only what differs from it. An import changes just the rows, so ApplyRows has to follow before
 * Translate shows the new texts. RowOf takes translations from the dictionary when it first
 * creates a row, so Init has to run before.
 */
#include "localization/translation_files.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "cuisine/cuisine_data.h"
#include "dialogue/dialogues.h"
#include "framework/storage.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/debug/debug_window.h"
#include "host/input/input.h"
#include "host/storage/files.h"
#include "progress/ingredients.h"
#include "progress/item_data.h"
#include "progress/key_items.h"
#include "progress/teleport_stops.h"
#include "tables/dialogues/dialogues_list.h"
#include "weapons/weapon_data2.h"

namespace redev {
namespace {

constexpr std::string_view kKeyColumn = "fileName";
// Ends the key in each line of the one-line formats. ImportLine looks for exactly this, so a line
// that has lost it is ignored.
constexpr std::string_view kAfterKey = "\t[key]\t";
// Separators before and after each record, in files whose texts have several lines. The line breaks belong to
// the separators.
constexpr std::string_view kBeforeText = "\r\n分隔線===分隔線\t\t\t\t\t\r\n";  // untranslated
constexpr std::string_view kAfterText = "\r\n---------\t\t\t\t\t\r\n";
// The same separators with Unix line ends. IOBatcher writes these and reads both kinds, while
// MultiLineIOBatcher uses the Windows kind alone.
constexpr std::string_view kBeforeTextUnix = "\n分隔線===分隔線\t\t\t\t\t\n";  // untranslated
constexpr std::string_view kAfterTextUnix = "\n---------\t\t\t\t\t\n";
// Comes after the key in formats with several lines. ImportBlocks removes these tabs again before
// it looks up the key.
constexpr std::string_view kRestOfRow = "\t\t\t\t\t";

constexpr std::string_view kDialogues = "LocalizationDias.csv";

// All characters that end a line.
constexpr std::string_view kLineBreaks[] = {"\n", "\v", "\f", "\r", "\u2028", "\u2029", "\u0085"};

// Puts no space in place of a line break, so the words on both sides are joined. Both characters
// of a Windows line end are in the list, so neither is left over.
std::string WithoutLineBreaks(std::string text) {
    for (std::string_view lineBreak : kLineBreaks) {
        for (size_t at = 0; (at = text.find(lineBreak, at)) != std::string::npos;) {
            text.erase(at, lineBreak.size());
        }
    }
    return text;
}

// Splits a text at the separators. Empty pieces are left out.
std::vector<std::string_view> Pieces(std::string_view text,
                                     std::initializer_list<std::string_view> separators) {
    std::vector<std::string_view> pieces;
    while (!text.empty()) {
        // If no separator is found, end stays at the size of the text and length at 0, so the rest
        // becomes the last piece and the loop ends.
        size_t end = text.size(), length = 0;
        for (std::string_view separator : separators) {
            size_t at = text.find(separator);
            if (at < end) {
                end = at;
                length = separator.size();
            }
        }
        if (end > 0) {
            pieces.push_back(text.substr(0, end));
        }
        text.remove_prefix(end + length);
    }
    return pieces;
}

// The columns of the translation table that are exported for translators.
constexpr std::pair<size_t, std::string TranslationRow::*> kTranslatedColumns[] = {
    {1, &TranslationRow::English}, {2, &TranslationRow::SimpifedChinese}};

// Returns the first letters of the first line, as a preview of a long text.
std::string FirstLetters(std::string_view text, size_t bytes) {
    size_t end = std::min({text.find('\n'), bytes, text.size()});
    // In UTF-8, the bytes after the first of a letter have the form 10xxxxxx. If a letter takes
    // bytes 59 to 61 and the limit is 60, the cut moves back to 59 and the letter is left out.
    while (end > 0 && end < text.size() && (text[end] & 0xC0) == 0x80) {
        --end;  // the text would end inside a letter of several bytes
    }
    return std::string(text.substr(0, end));
}

// Finds records by key for the batchers. It owns nothing: the records and the keys belong to the
// list it was made from, which has to outlive it. Records without a key can't be found, and of two
// records with the same key the first is used.
class RecordsByKey {
public:
    explicit RecordsByKey(const TextRecords& records) {
        for (const auto& record : records) {
            if (record && !record->Key().empty() && !_records.emplace(record->Key(), record.get()).second) {
                LogError("_datas[i].Key 不可重複:" + record->Key());  // untranslated
            }
        }
    }
    // Imports a text into the record with this key. Does nothing if there is no such record.
    void Import(std::string_view key, std::string_view text, std::vector<ITextIO*>& imported) {
        auto found = _records.find(key);
        if (found != _records.end()) {
            found->second->Import(text);
            imported.push_back(found->second);
        }
    }

private:
    std::unordered_map<std::string_view, ITextIO*> _records;
};

// --- The files ---

struct TranslationFile {
    std::string_view Name;
    std::string (*Export)(const TextRecords&);
    std::vector<ITextIO*> (*Import)(std::string_view, const TextRecords&);
    TextRecords (*Records)(LocalizationManager& manager);
};

// A conversation. Each of its lines has a row of its own in the table.
class DialogueLines : public ITextIO {
public:
    // Works on a copy of the conversation and puts the current translations into it. The export is
    // made right after that and kept, so that Import can later tell which lines were changed.
    DialogueLines(const pellorin::Dialogues2& dialogue, LocalizationManager& manager) : _dialogue(dialogue) {
        for (quastel::TalkData& line : _dialogue.Lines) {
            // Lines with the same text share one row, so a change to one of them applies to the
            // others.
            const TranslationRow& row = *_rows.emplace_back(&manager.RowOf(line.Text));
            line.TextInSimplfiedChinese = row.SimpifedChinese;
            line.TextInEnglish = row.English;
        }
        _sent = _dialogue.Export();
    }
    const std::string& Key() const override { return _dialogue.Key; }
    std::string Head() const override { return "filename Name\tEmotion\tLife\tText"; }
    std::string Export() const override { return _sent; }
    // Only stores lines that the translator has changed. An import removes quotation marks, so unchanged
    // lines would lose theirs.
    void Import(std::string_view text) override {
        // The kept export goes through the same import as the translator's text. Whatever the
        // format itself removes is then missing on both sides and doesn't count as a change.
        Dialogues sent(_dialogue);
        if (!sent.Import(_sent) || !_dialogue.Import(text)) {
            return;
        }
        // Row i belongs to line i, so both imports have to keep the number and order of the lines.
        for (size_t i = 0; i < _rows.size(); ++i) {
            Take(_dialogue.Lines[i].TextInEnglish, sent.Lines[i].TextInEnglish, _rows[i]->English);
            Take(_dialogue.Lines[i].TextInSimplfiedChinese, sent.Lines[i].TextInSimplfiedChinese,
                 _rows[i]->SimpifedChinese);
        }
    }

private:
    static void Take(const std::string& text, const std::string& sent, std::string& to) {
        if (text != sent) {
            to = text;
        }
    }

    Dialogues _dialogue;
    // Points into the manager's map of rows, whose elements stay in place when RowOf adds others.
    std::vector<TranslationRow*> _rows;
    std::string _sent;
};

TextRecords DialogueRecords(LocalizationManager& manager) {
    TextRecords records;
    for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
        if (dialogue->Count() > 0) {
            records.push_back(std::make_unique<DialogueLines>(*dialogue, manager));
        }
    }
    return records;
}
// Returns a record for each one-line text in the table of translations.
TextRecords TermRecords(LocalizationManager& manager) {
    // The dictionary has no fixed order. Sorting gives the same texts the same order at each
    // export.
    std::vector<std::string> sources;
    for (const auto& [source, row] : manager.TheDictionary()) {
        if (source.find('\n') == std::string::npos) {
            sources.push_back(source);
        }
    }
    std::ranges::sort(sources);
    TextRecords records;
    for (const std::string& source : sources) {
        records.push_back(std::make_unique<TextColumns>(source, manager.RowOf(source)));
    }
    return records;
}

TextRecords TempleRecords(LocalizationManager& manager) {
    TextRecords records;
    for (const TelportingTempleData* temple : pellorin::TelportingStopData::IncludingOldDatas()) {
        records.push_back(std::make_unique<TextColumns>(temple->Key(), manager.RowOf(temple->Name.Original)));
    }
    return records;
}

// The names of the columns are empty because Head is overridden and returns the fixed head of
// ItemData. The two source texts are exported for the translator to read and are never imported.
class ItemColumns : public TextColumns {
public:
    ItemColumns(const std::string& key, TranslationRow& name, TranslationRow& description)
        : TextColumns(key, {{"", &name.Original, true},
                            {"", &name.SimpifedChinese},
                            {"", &name.English},
                            {"", &description.Original, true},
                            {"", &description.SimpifedChinese},
                            {"", &description.English}}) {}
    std::string Head() const override { return std::string(ItemData::Head); }
};

TextRecords WeaponRecords(LocalizationManager& manager) {
    TextRecords records;
    for (const pellorin::WeaponData2Base* weapon : pellorin::WeaponData2Base::AllData()) {
        // Three parts give nine columns. Those of Story, which has no row, are empty and ignored
        // on import, but hold their places between the others.
        const TextColumns::Part parts[] = {
            {"ItemData.Name", &manager.RowOf(weapon->Name)},
            {"ItemData.Description", &manager.RowOf(weapon->DescriptionTemplate)},
            {"Story", nullptr},
        };
        records.push_back(std::make_unique<TextColumns>(weapon->Key(), parts));
    }
    return records;
}

TextRecords CuisineRecords(LocalizationManager& manager) {
    TextRecords records;
    for (const pellorin::CuisineDataBase* dish : pellorin::CuisineData::AllData()) {
        const TextColumns::Part parts[] = {
            {"_Name", &manager.RowOf(dish->Name)},
            {"Description", &manager.RowOf(dish->Description)},
            {"Product.Name", nullptr},
            {"Product.Descriptipn", nullptr},
        };
        records.push_back(std::make_unique<TextColumns>(dish->Key(), parts));
    }
    return records;
}

// If a key item has the same key as an ingredient, only the ingredient gets a record here. The key item's
// texts are in LocalizationTerms.csv.
TextRecords ItemRecords(LocalizationManager& manager) {
    TextRecords records;
    std::unordered_set<std::string_view> keys;
    auto add = [&](const auto& items) {
        for (const auto* item : items) {
            if (keys.insert(item->Key).second) {
                records.push_back(std::make_unique<ItemColumns>(item->Key, manager.RowOf(item->Name),
                                                                manager.RowOf(item->Description)));
            }
        }
    };
    // The ingredients have to be added first, because the set of keys lets the first item with a
    // key win.
    add(pellorin::Ingredient3::AllDatas());
    add(pellorin::ImportantItem2::AllDatas());
    return records;
}

// The files, in the order in which they are exported. If there are no records for a file, the file isn't
// changed.
constexpr TranslationFile kFiles[] = {
    {kDialogues, MultiLineIOBatcher::Export, MultiLineIOBatcher::Import, DialogueRecords},
    {"LocalizationWeapons.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, WeaponRecords},
    {"LocalizationBuffes.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, CuisineRecords},
    {"LocalizationTerms.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, TermRecords},
    {"LocalizationTelportingTemples.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import,
     TempleRecords},
    {"LocalizationItems.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, ItemRecords},
};
// Files that are imported later replace texts of earlier files. The file of terms contains the names and
// descriptions of everything, so the files for weapons, dishes, stops and items come after it.
constexpr size_t kImportOrder[] = {0, 3, 2, 1, 4, 5};
// Compares just the number of entries. Whoever adds a file also has to check that each index
// occurs once in kImportOrder.
static_assert(std::size(kImportOrder) == std::size(kFiles));

void ExportFile(const TranslationFile& file, LocalizationManager& manager) {
    if (TextRecords records = file.Records(manager); !records.empty()) {
        WriteFile(file.Name, file.Export(records));
    }
}

}  // namespace

// --- Records ---

TextColumns::TextColumns(std::string key, TranslationRow& row)
    : TextColumns(std::move(key), {{"DescriptionForTranslator", &row.DescriptionForTranslator},
                                   {"Original", &row.Original, true},
                                   {"SimpifedChinese", &row.SimpifedChinese},
                                   {"English", &row.English}}) {}

TextColumns::TextColumns(std::string key, std::vector<Column> columns)
    : _key(std::move(key)), _columns(std::move(columns)) {
    // AddLine removes line breaks on export, so the remembered texts must lack them, too. A text
    // of a, a line break and b is sent as ab. If ab comes back, it counts as unchanged, and the
    // row keeps its line break.
    for (const Column& column : _columns) {
        _sent.push_back(WithoutLineBreaks(*column.Text));
    }
}

TextColumns::TextColumns(std::string key, std::span<const Part> parts)
    : TextColumns(std::move(key), ColumnsOf(parts)) {}

// The columns are grouped by language, not by part. Two parts A and B give A.Original, B.Original,
// A.SimpifedChinese, B.SimpifedChinese, A.English and B.English. The columns point into the rows,
// so the rows have to outlive them.
std::vector<TextColumns::Column> TextColumns::ColumnsOf(std::span<const Part> parts) {
    struct Kind {
        const char* Name;
        std::string TranslationRow::* Text;
        bool IsSource;
    };
    // A part without a row gets this empty text in all its columns. They are marked as source texts, because
    // source texts are never imported.
    static std::string none;
    std::vector<Column> columns;
    for (const Kind& kind : {Kind{".Original", &TranslationRow::Original, true},
                             {".SimpifedChinese", &TranslationRow::SimpifedChinese, false},
                             {".English", &TranslationRow::English, false}}) {
        for (const Part& part : parts) {
            std::string* text = part.Row ? &(part.Row->*kind.Text) : &none;
            columns.push_back({std::string(part.Name) + kind.Name, text, kind.IsSource || !part.Row});
        }
    }
    return columns;
}

std::string TextColumns::Head() const {
    std::vector<std::string> names;
    for (const Column& column : _columns) {
        names.push_back(column.Name);
    }
    return Join(names, "\t");
}
// Returns the texts as they are now, which may differ from _sent after an import.
std::string TextColumns::Export() const {
    std::vector<std::string> texts;
    for (const Column& column : _columns) {
        texts.push_back(*column.Text);
    }
    return Join(texts, "\t");
}
void TextColumns::Import(std::string_view text) {
    const std::vector<std::string_view> cells = Split(text, '\t');
    // If a row has too few cells, the remaining columns aren't changed.
    for (size_t i = 0; i < std::min(cells.size(), _columns.size()); ++i) {
        if (!_columns[i].IsSource && cells[i] != _sent[i]) {
            *_columns[i].Text = cells[i];
        }
    }
}

// --- Formats ---

namespace {

// One record has to stay on one line, because the import first splits the text at line breaks.
void AddLine(std::string& text, const ITextIO& record) {
    text.append(record.Key()).append(kAfterKey).append(WithoutLineBreaks(record.Export())).append("\n");
}

void ImportLine(std::string_view line, RecordsByKey& byKey, std::vector<ITextIO*>& imported) {
    if (line.ends_with('\r')) {
        line.remove_suffix(1);
    }
    // Lines without the separator give one piece and are ignored, and so are lines with a key but
    // no text. The head lines have fileName as their key, so they are passed over unless a record
    // has that key.
    const std::vector<std::string_view> pieces = Pieces(line, {kAfterKey});
    if (pieces.size() > 1) {
        byKey.Import(pieces[0], pieces[1], imported);
    }
}

// A block is the key, tabs, a separator, the text with its line breaks, and another separator. The
// import doesn't distinguish the two separators and relies on the alternation of key and text.
std::string ExportBlocks(const TextRecords& records, std::string_view before, std::string_view after) {
    std::string text;
    for (const auto& record : records) {
        if (record && !record->Ignored()) {
            text.append(record->Key())
                .append(kRestOfRow)
                .append(before)
                .append(record->Export())
                .append(after);
        }
    }
    return text;
}

// Imports texts from a list in which keys and texts alternate.
std::vector<ITextIO*> ImportBlocks(const TextRecords& records, const std::vector<std::string_view>& pieces) {
    RecordsByKey byKey(records);
    std::vector<ITextIO*> imported;
    for (size_t i = 0; i + 1 < pieces.size(); i += 2) {
        std::string key(pieces[i]);
        // The piece still has the tabs of kRestOfRow, and may have got quotation marks or line
        // breaks in an editor. A key that itself contained these characters wouldn't be found.
        std::erase_if(key, [](char c) { return std::string_view("\n\r\t\"").find(c) != std::string::npos; });
        byKey.Import(key, pieces[i + 1], imported);
    }
    return imported;
}

}  // namespace

// The first record that is exported provides the head for the whole file, so the records should
// have the same columns. Without such a record the result is empty.
std::string SingleLineIOBatcher::Export(const TextRecords& records) {
    std::string head, rows;
    for (const auto& record : records) {
        if (!record || record->Ignored()) {
            continue;
        }
        if (head.empty()) {
            head.append(kKeyColumn).append(kAfterKey).append(record->Head()).append("\n");
        }
        AddLine(rows, *record);
    }
    return head + rows + head;
}

std::vector<ITextIO*> SingleLineIOBatcher::Import(std::string_view text, const TextRecords& records) {
    RecordsByKey byKey(records);
    std::vector<ITextIO*> imported;
    for (std::string_view line : Pieces(text, {"\n"})) {
        ImportLine(line, byKey, imported);
    }
    return imported;
}

// The head comes from one given record, not from the list, so an export without records still has
// the head at its start and end.
NewSingleLineIOBatcher::NewSingleLineIOBatcher(const ITextIO& columns)
    : _head(std::string(kKeyColumn).append(kAfterKey).append(columns.Head()).append("\n")) {}

std::string NewSingleLineIOBatcher::Export(const TextRecords& records) const {
    std::string text = _head;
    for (const auto& record : records) {
        if (record) {
            AddLine(text, *record);
        }
    }
    return text + _head;
}

// Entry i belongs to the i-th line that isn't empty, because Pieces leaves out empty lines. A head
// line counts, too.
std::vector<ITextIO*> NewSingleLineIOBatcher::Import(std::string_view text,
                                                     const TextRecords& records) const {
    RecordsByKey byKey(records);
    std::vector<ITextIO*> ofLines;
    for (std::string_view line : Pieces(text, {"\n"})) {
        const size_t before = ofLines.size();
        ImportLine(line, byKey, ofLines);
        ofLines.resize(before + 1);  // each line has one entry; null if the line belongs to no record
    }
    return ofLines;
}

std::string MultiLineIOBatcher::Export(const TextRecords& records) {
    return ExportBlocks(records, kBeforeText, kAfterText);
}
// Needs Windows line ends. With Unix line ends no separator is found, the text stays one piece,
// and nothing is imported.
std::vector<ITextIO*> MultiLineIOBatcher::Import(std::string_view text, const TextRecords& records) {
    return ImportBlocks(records, Pieces(text, {kBeforeText, kAfterText}));
}

std::string IOBatcher::Export(const TextRecords& records) {
    return ExportBlocks(records, kBeforeTextUnix, kAfterTextUnix);
}
std::vector<ITextIO*> IOBatcher::Import(std::string_view text, const TextRecords& records) {
    // The four separators can't be confused, since the Unix ones have no carriage return before
    // their last line break. A file may mix both kinds.
    return ImportBlocks(records, Pieces(text, {kBeforeText, kAfterText, kBeforeTextUnix, kAfterTextUnix}));
}

// --- All files ---

void LocalizationManager::Export() {
    for (const TranslationFile& file : kFiles) {
        ExportFile(file, *this);
    }
}

void LocalizationManager::ExportMissing() {
    for (const TranslationFile& file : kFiles) {
        if (!ReadFile(file.Name)) {
            ExportFile(file, *this);
        }
    }
}

void LocalizationManager::ImportAll() {
    // Creates the records of all files before the first import. A record imports each text that differs from
    // the one at its creation. If it were created later, it would undo the changes of earlier files.
    std::vector<TextRecords> records;
    for (const TranslationFile& file : kFiles) {
        records.push_back(file.Records(*this));
    }
    for (size_t i : kImportOrder) {
        // A missing file is read as an empty text, which imports nothing.
        kFiles[i].Import(ReadFile(kFiles[i].Name).value_or(""), records[i]);
    }
    ApplyRows();
}

std::string LocalizationManager::FolderPath() {
    return DataFolder();
}
void LocalizationManager::DeleteLocalizationFiles() {
    DeleteFile(kDialogues);
}

// A new row starts with the notes for missing translations, which are replaced by the texts in the
// dictionary that aren't empty. An existing row is returned as it is, or the lookup would undo
// edits that aren't applied yet.
TranslationRow& LocalizationManager::RowOf(const std::string& source) {
    auto [found, isNew] = _rows.try_emplace(source, source);
    TranslationRow& row = found->second;
    if (auto known = _dictionary.find(source); isNew && known != _dictionary.end()) {
        for (auto [column, text] : kTranslatedColumns) {
            if (!known->second.Texts[column].empty()) {
                row.*text = known->second.Texts[column];
            }
        }
    }
    return row;
}

// Compares each text with that of a fresh row. If they are equal, it is still the note for a
// missing translation and mustn't enter the dictionary, where TryTranslate would take it for a
// translation.
void LocalizationManager::ApplyRows() {
    for (const auto& [source, row] : _rows) {
        const TranslationRow untranslated(source);
        for (auto [column, text] : kTranslatedColumns) {
            if (row.*text != untranslated.*text) {
                // Adds a row if the dictionary has none for this source. An emptied text is stored
                // as empty, which TryTranslate treats as missing.
                FromJsonRow& shown = _dictionary[source];
                shown.Texts[0] = source;
                shown.Texts[column] = row.*text;
            }
        }
    }
}

// --- The window ---

void TranslationWindow::Update(float) {
    constexpr size_t kShown = 60;    // how much of the text is shown, in bytes
    constexpr size_t kShortest = 4;  // in bytes; shorter texts aren't imported
    LocalizationManager& manager = *LocalizationManager::Instance;
    auto words = [&](std::string_view text) { return manager.Translate(text); };

    DebugWindow window(words("翻譯檔案"), {20, 700}, 620);
    window.Row(2);
    if (window.Button(words("匯出所有檔案"))) {
        manager.Export();
        OpenInFileBrowser::Open(LocalizationManager::FolderPath());
    }
    if (window.Button(words("匯入所有檔案"))) {
        manager.ImportAll();
    }
    window.Row(1);
    if (window.Button(words("Export to text 並複製到剪貼簿"))) {
        SetClipboard(SingleLineIOBatcher::Export(TermRecords(manager)));
    }
    std::string text = Clipboard();
    window.Label(FirstLetters(text, kShown) + " (" + std::to_string(text.size()) + ")");
    window.Toggle(words("確定要匯入"), _importCheck);
    // The button is the last condition, so it is drawn only when the toggle is on and the
    // clipboard has enough text.
    if (_importCheck && text.size() >= kShortest && window.Button(words("Import from 剪貼簿"))) {
        // New records are made for each import, so changes are measured against the rows as they
        // are now.
        SingleLineIOBatcher::Import(text, TermRecords(manager));
        manager.ApplyRows();
        // Each import has to be confirmed anew.
        _importCheck = false;
    }
}

}  // namespace redev
