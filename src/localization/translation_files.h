#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/component.h"
#include "localization/localization_manager.h"

// Translators work outside the game, in text files that a spreadsheet can open. A record gives its texts to
// such a file, and takes them back from the row with its key. LocalizationManager::Export and ImportAll do so
// for whole files; the window is for single pieces of them.
namespace redev {

class ITextIO {
public:
    virtual ~ITextIO() = default;
    virtual const std::string& Key() const = 0;
    virtual bool Ignored() const { return false; }  // translators don't get it
    virtual std::string Head() const = 0;           // the columns' names
    virtual std::string Export() const = 0;
    virtual void Import(std::string_view text) = 0;
};

using TextRecords = std::vector<std::unique_ptr<ITextIO>>;

// Texts of a record side by side, with tabs between them.
class TextColumns : public ITextIO {
public:
    struct Column {
        std::string Name;
        std::string* Text;
        bool IsSource = false;  // never taken back
    };
    struct Part {
        std::string_view Name;
        TranslationRow* Row;  // none: its columns are empty, and take nothing back
    };

    TextColumns(std::string key, std::vector<Column> columns);
    // A row with its note for translators.
    TextColumns(std::string key, TranslationRow& row);
    // All source texts of a record, then its Simplified Chinese, then its English ones.
    TextColumns(std::string key, std::span<const Part> parts);

    const std::string& Key() const override { return _key; }
    std::string Head() const override;
    std::string Export() const override;
    // A text that comes back as it went out changes nothing: another record may have brought a new one.
    void Import(std::string_view text) override;

private:
    static std::vector<Column> ColumnsOf(std::span<const Part> parts);

    std::string _key;
    std::vector<Column> _columns;
    std::vector<std::string> _sent;  // by column, as translators get it
};

// One record a line, with the columns' names above and below.
struct SingleLineIOBatcher {
    static std::string Export(const TextRecords& records);
    // Returns the records that took something.
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// Records whose texts have lines of their own, between dividing lines.
struct MultiLineIOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// The same as a single line, for texts that another tool has brought: it doesn't tell what was taken.
struct SingleLineIOBatcher_Old {
    static std::string Export(const TextRecords& records) { return SingleLineIOBatcher::Export(records); }
    static void Import(std::string_view text, const TextRecords& records) {
        SingleLineIOBatcher::Import(text, records);
    }
};

// Knows its columns before there are records, and returns for each line the record that it belongs to, or
// none.
class NewSingleLineIOBatcher {
public:
    explicit NewSingleLineIOBatcher(const ITextIO& columns);

    std::string Export(const TextRecords& records) const;
    std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records) const;

private:
    std::string _head;  // also the foot
};

// Records of several lines by way of the clipboard, on which line ends may turn into another system's.
struct IOBatcher {
    static std::string Export(const TextRecords& records);
    static std::vector<ITextIO*> Import(std::string_view text, const TextRecords& records);
};

// A window for people who work on the texts: all files at once, or the terms by way of the clipboard.
class TranslationWindow : public Component {
public:
    void Update(float dt) override;

private:
    bool _importCheck = false;  // records may change
};

}  // namespace redev
