#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/component.h"
#include "localization/localization_manager.h"

// Translators work outside of the game, in text files that a spreadsheet can open. A record, such as a
// conversation or a weapon, exports its texts to one of these files, and imports them from the row with its
// key. LocalizationManager::Export and ImportAll do this for whole files, TranslationWindow for parts of
// them.
namespace redev {

class ITextIO {
public:
    virtual ~ITextIO() = default;
    virtual const std::string& Key() const = 0;
    virtual bool Ignored() const { return false; }  // if true, the record isn't exported for translators
    virtual std::string Head() const = 0;           // the names of the columns
    virtual std::string Export() const = 0;
    virtual void Import(std::string_view text) = 0;
};

using TextRecords = std::vector<std::unique_ptr<ITextIO>>;

// The texts of a record in columns, which are separated by tabs.
class TextColumns : public ITextIO {
public:
    struct Column {
        std::string Name;
        std::string* Text;
        bool IsSource = false;  // true: the column is only for the translator to read, and isn't imported
    };
    struct Part {
        std::string_view Name;
        TranslationRow* Row;  // if null, the part's columns are empty, and nothing is imported into them
    };

    TextColumns(std::string key, std::vector<Column> columns);
    // For a single text and its note for translators.
    TextColumns(std::string key, TranslationRow& row);
    // For a record with several texts. First come the columns of all untranslated texts, then those in
    // Simplified Chinese, then those in English.
    TextColumns(std::string key, std::span<const Part> parts);

    const std::string& Key() const override { return _key; }
    std::string Head() const override;
    std::string Export() const override;
    // Only imports texts that the translator has changed. Several records can share a text, so an unchanged
    // copy would replace the new version that another record has imported.
    void Import(std::string_view text) override;

private:
    static std::vector<Column> ColumnsOf(std::span<const Part> parts);

    std::string _key;
    std::vector<Column> _columns;
    std::vector<std::string> _sent;  // the text of each column when it was exported
};

// Files with one line for each record. The first and the last line have the names of the columns.
struct SingleLineIOBatcher {
    static std::string Export(const TextRecords& records);
    // Returns the records that have changed.
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// Files for texts that have several lines. A dividing line separates the records.
struct MultiLineIOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// Like SingleLineIOBatcher, but doesn't return what was imported. For texts from another tool.
struct SingleLineIOBatcher_Old {
    static std::string Export(const TextRecords& records) { return SingleLineIOBatcher::Export(records); }
    static void Import(std::string_view text, const TextRecords& records) {
        SingleLineIOBatcher::Import(text, records);
    }
};

// Like SingleLineIOBatcher, but takes the names of the columns from `columns`, not from the first record.
// Import returns one element for each line: the line's record, or null if no record has the line's key.
class NewSingleLineIOBatcher {
public:
    explicit NewSingleLineIOBatcher(const ITextIO& columns);

    std::string Export(const TextRecords& records) const;
    std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records) const;

private:
    std::string _head;  // the line with the names of the columns; an export begins and ends with it
};

// Like MultiLineIOBatcher, but for texts that are copied through the clipboard. Import accepts the line
// breaks of all systems, because the clipboard may have changed them.
struct IOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// A window for people who work on the game's texts. It exports and imports all files at once. It also copies
// all texts without line breaks to the clipboard, and imports them from there.
class TranslationWindow : public Component {
public:
    void Update(float dt) override;

private:
    bool _importCheck = false;  // whether an import is allowed to change records
};

}  // namespace redev
