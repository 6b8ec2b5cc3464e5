#include "localization/translation_files.h"

#include <algorithm>
#include <unordered_map>

#include "framework/storage.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/debug/debug_window.h"
#include "host/input/input.h"
#include "host/storage/files.h"

namespace redev {
namespace {

constexpr std::string_view kKeyColumn = "fileName";
constexpr std::string_view kAfterKey = "\t[key]\t";
// Around a record's text in the files with several lines. The line ends belong to them.
constexpr std::string_view kBeforeText = "\r\n分隔線===分隔線\t\t\t\t\t\r\n";  // untranslated
constexpr std::string_view kAfterText = "\r\n---------\t\t\t\t\t\r\n";
constexpr std::string_view kRestOfRow = "\t\t\t\t\t";

constexpr std::string_view kDialogues = "LocalizationDias.csv";

// What ends a line, in any script.
constexpr std::string_view kLineBreaks[] = {"\n", "\v", "\f", "\r", "\u2028", "\u2029", "\u0085"};

void Remove(std::string& text, std::string_view piece) {
    for (size_t at = 0; (at = text.find(piece, at)) != std::string::npos;) {
        text.erase(at, piece.size());
    }
}

// Empty pieces don't count.
std::vector<std::string_view> Pieces(std::string_view text,
                                     std::initializer_list<std::string_view> separators) {
    std::vector<std::string_view> pieces;
    while (!text.empty()) {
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

// The columns of the table that translators get.
constexpr std::pair<size_t, std::string TranslationRow::*> kTermColumns[] = {
    {1, &TranslationRow::English}, {2, &TranslationRow::SimpifedChinese}};

// Of the first line, for a look at a long text.
std::string FirstLetters(std::string_view text, size_t bytes) {
    text = text.substr(0, std::min(text.find('\n'), bytes));
    while (!text.empty() && (text.back() & 0x80) != 0) {
        text.remove_suffix(1);  // the cut may have gone through a letter
    }
    return std::string(text);
}

class RecordsByKey {
public:
    explicit RecordsByKey(const TextRecords& records) {
        for (const auto& record : records) {
            if (record && !record->Key().empty() && !_records.emplace(record->Key(), record.get()).second) {
                LogError("_datas[i].Key 不可重複:" + record->Key());  // untranslated
            }
        }
    }
    // Gives a record its text, if there is one of that key.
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

TextRecords NoRecords(LocalizationManager&) {
    return {};
}
TextRecords TermRecords(LocalizationManager& manager) {
    TextRecords records;
    for (TranslationRow& term : manager.TermRows()) {
        records.push_back(std::make_unique<TextColumns>(term));
    }
    return records;
}

// In the order of the export. A file without records is left as it is.
// PENDING: the dialogues, the weapons, the buff recipes, the teleport temples and the items
constexpr TranslationFile kFiles[] = {
    {kDialogues, MultiLineIOBatcher::Export, MultiLineIOBatcher::Import, NoRecords},
    {"LocalizationWeapons.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, NoRecords},
    {"LocalizationBuffes.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, NoRecords},
    {"LocalizationTerms.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, TermRecords},
    {"LocalizationTelportingTemples.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import,
     NoRecords},
    {"LocalizationItems.csv", SingleLineIOBatcher::Export, SingleLineIOBatcher::Import, NoRecords},
};

}  // namespace

// --- Records ---

TextColumns::TextColumns(TranslationRow& row)
    : TextColumns(row.Original, {{"DescriptionForTranslator", &row.DescriptionForTranslator},
                                 {"Original", &row.Original, true},
                                 {"SimpifedChinese", &row.SimpifedChinese},
                                 {"English", &row.English}}) {}

TextColumns::TextColumns(std::string key, std::span<const Part> parts) : _key(std::move(key)) {
    struct Kind {
        const char* Name;
        std::string TranslationRow::* Text;
        bool IsSource;
    };
    for (const Kind& kind : {Kind{".Original", &TranslationRow::Original, true},
                             {".SimpifedChinese", &TranslationRow::SimpifedChinese, false},
                             {".English", &TranslationRow::English, false}}) {
        for (const Part& part : parts) {
            _columns.push_back({std::string(part.Name) + kind.Name, &(part.Row->*kind.Text), kind.IsSource});
        }
    }
}

std::string TextColumns::Head() const {
    std::vector<std::string> names;
    for (const Column& column : _columns) {
        names.push_back(column.Name);
    }
    return Join(names, "\t");
}
std::string TextColumns::Export() const {
    std::vector<std::string> texts;
    for (const Column& column : _columns) {
        texts.push_back(*column.Text);
    }
    return Join(texts, "\t");
}
void TextColumns::Import(std::string_view text) {
    for (const Column& column : _columns) {
        size_t end = std::min(text.find('\t'), text.size());
        if (!column.IsSource) {
            *column.Text = text.substr(0, end);
        }
        if (end == text.size()) {
            return;  // a short row leaves the others as they were
        }
        text.remove_prefix(end + 1);
    }
}

// --- Formats ---

std::string SingleLineIOBatcher::Export(const TextRecords& records) {
    std::string head, rows;
    for (const auto& record : records) {
        if (!record || record->Ignored()) {
            continue;
        }
        if (head.empty()) {
            head.append(kKeyColumn).append(kAfterKey).append(record->Head()).append("\n");
        }
        std::string texts = record->Export();
        for (std::string_view lineBreak : kLineBreaks) {
            Remove(texts, lineBreak);
        }
        rows.append(record->Key()).append(kAfterKey).append(texts).append("\n");
    }
    return head + rows + head;
}

std::vector<ITextIO*> SingleLineIOBatcher::Import(std::string_view text, const TextRecords& records) {
    RecordsByKey byKey(records);
    std::vector<ITextIO*> imported;
    for (std::string_view line : Pieces(text, {"\n"})) {
        if (line.ends_with('\r')) {
            line.remove_suffix(1);
        }
        std::vector<std::string_view> pieces = Pieces(line, {kAfterKey});
        if (pieces.size() > 1) {
            byKey.Import(pieces[0], pieces[1], imported);
        }
    }
    return imported;
}

std::string MultiLineIOBatcher::Export(const TextRecords& records) {
    std::string text;
    for (const auto& record : records) {
        if (record && !record->Ignored()) {
            text.append(record->Key()).append(kRestOfRow).append(kBeforeText);
            text.append(record->Export()).append(kAfterText);
        }
    }
    return text;
}

std::vector<ITextIO*> MultiLineIOBatcher::Import(std::string_view text, const TextRecords& records) {
    RecordsByKey byKey(records);
    std::vector<ITextIO*> imported;
    std::vector<std::string_view> pieces = Pieces(text, {kBeforeText, kAfterText});
    for (size_t i = 0; i + 1 < pieces.size(); i += 2) {
        std::string key(pieces[i]);
        std::erase_if(key, [](char c) { return std::string_view("\n\r\t\"").find(c) != std::string::npos; });
        byKey.Import(key, pieces[i + 1], imported);
    }
    return imported;
}

// --- All files ---

void LocalizationManager::Export() {
    for (const TranslationFile& file : kFiles) {
        if (TextRecords records = file.Records(*this); !records.empty()) {
            WriteFile(file.Name, file.Export(records));
        }
    }
}

void LocalizationManager::ImportAll() {
    for (const TranslationFile& file : kFiles) {
        file.Import(ReadFile(file.Name).value_or(""), file.Records(*this));
    }
    ApplyTermRows();
}

std::string LocalizationManager::FolderPath() {
    return DataFolder();
}
void LocalizationManager::DeleteLocalizationFiles() {
    DeleteFile(kDialogues);
}

std::vector<TranslationRow>& LocalizationManager::TermRows() {
    if (!_termRows.empty()) {
        return _termRows;
    }
    for (const auto& [key, row] : _dictionary) {
        if (key.find('\n') != std::string::npos) {
            continue;  // a line of a file has no room for it
        }
        TranslationRow& term = _termRows.emplace_back(key);
        for (auto [column, text] : kTermColumns) {
            if (!row.Texts[column].empty()) {
                term.*text = row.Texts[column];
            }
        }
    }
    std::ranges::sort(_termRows, {}, &TranslationRow::Original);
    return _termRows;
}

void LocalizationManager::ApplyTermRows() {
    for (const TranslationRow& term : _termRows) {
        const TranslationRow untranslated(term.Original);
        for (auto [column, text] : kTermColumns) {
            if (term.*text != untranslated.*text) {
                _dictionary.at(term.Original).Texts[column] = term.*text;
            }
        }
    }
}

// --- The window ---

void TranslationWindow::Update(float) {
    constexpr size_t kShown = 60;    // bytes of the text
    constexpr size_t kShortest = 4;  // a text that is worth importing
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
    if (_importCheck && text.size() >= kShortest && window.Button(words("Import from 剪貼簿"))) {
        SingleLineIOBatcher::Import(text, TermRecords(manager));
        manager.ApplyTermRows();
        _importCheck = false;
    }
}

}  // namespace redev
