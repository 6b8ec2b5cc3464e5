#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/component.h"
#include "localization/localization_manager.h"

// Translators work outside the game, in text files that a spreadsheet can open. A record (a conversation, a
// weapon, ...) exports its texts to such a file, and imports them from the row with its key.
// LocalizationManager::Export and ImportAll do that for whole files; the window is for single parts of them.
namespace redev {

class ITextIO {
public:
    virtual ~ITextIO() = default;
    virtual const std::string& Key() const = 0;
    virtual bool Ignored() const { return false; }  // true: not exported for translators
    virtual std::string Head() const = 0;           // the columns' names
    virtual std::string Export() const = 0;
    virtual void Import(std::string_view text) = 0;
};

using TextRecords = std::vector<std::unique_ptr<ITextIO>>;

// A record's texts in columns, separated by tabs.
class TextColumns : public ITextIO {
public:
    struct Column {
        std::string Name;
        std::string* Text;
        bool IsSource = false;  // never imported
    };
    struct Part {
        std::string_view Name;
        TranslationRow* Row;  // null: its columns are empty, and import nothing
    };

    TextColumns(std::string key, std::vector<Column> columns);
    // For a single text, with its note for translators.
    TextColumns(std::string key, TranslationRow& row);
    // For a record with several texts: first all source texts, then the Simplified Chinese ones, then the
    // English ones.
    TextColumns(std::string key, std::span<const Part> parts);

    const std::string& Key() const override { return _key; }
    std::string Head() const override;
    std::string Export() const override;
    // An unchanged text is ignored: another record may have imported a new one.
    void Import(std::string_view text) override;

private:
    static std::vector<Column> ColumnsOf(std::span<const Part> parts);

    std::string _key;
    std::vector<Column> _columns;
    std::vector<std::string> _sent;  // the exported text of each column
};

// Files with one record per line. The first and the last line have the columns' names.
struct SingleLineIOBatcher {
    static std::string Export(const TextRecords& records);
    // Returns the records that have imported something.
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// Files for texts of several lines, with a dividing line between two records.
struct MultiLineIOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// The same as SingleLineIOBatcher, for texts from another tool: it doesn't return what was imported.
struct SingleLineIOBatcher_Old {
    static std::string Export(const TextRecords& records) { return SingleLineIOBatcher::Export(records); }
    static void Import(std::string_view text, const TextRecords& records) {
        SingleLineIOBatcher::Import(text, records);
    }
};

// Like SingleLineIOBatcher, but is made for given columns, and Import returns the record of each line, or
// null.
class NewSingleLineIOBatcher {
public:
    explicit NewSingleLineIOBatcher(const ITextIO& columns);

    std::string Export(const TextRecords& records) const;
    std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records) const;

private:
    std::string _head;  // also the last line
};

// For records of several lines on the clipboard, which may change the line ends to those of another system.
struct IOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// A window for people who work on the texts: for all files at once, or for the terms through the clipboard.
class TranslationWindow : public Component {
public:
    void Update(float dt) override;

private:
    bool _importCheck = false;  // whether an import may change records
};

}  // namespace redev
