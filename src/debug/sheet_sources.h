#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "progress/older_dishes.h"

// Developers write early versions of some tables in a spreadsheet. Its sheets can be read as web pages. These
// classes download the pages, and turn their rows into structs.
namespace pellorin::sheets {

// --- Records that only sheets have ---

struct MonsterDataRaw {
    std::string ID;
    int Health = 0;
    float MovingeSpeed = 0;
    int MeleeDamage = 0, ShootDamage = 0;
};

struct ActionData {
    std::string Animation;
    float DamageScale = 0;
};
struct SpellStep {
    int Health = 0;
    std::vector<ActionData> Actions;
};
struct BossData {
    std::string ID;
    int BasicDamage = 0;
    std::vector<SpellStep> SpellSteps;
};

// --- Sheets ---

using Cells = std::span<const std::string>;

class SheetSource {
public:
    std::string FileName = "FileName";  // name of the files with the copies of the sheet
    std::string Url;
    std::string Dowloaded;  // content of the page that was downloaded last

    virtual ~SheetSource() = default;
    virtual void Clear() = 0;
    virtual void Next(Cells cells) = 0;  // adds a row
    virtual void Finish() = 0;           // called after the last row
};

template <class T>
class Source : public SheetSource {
public:
    std::vector<T> Datas;  // rows of the last page that was read completely

    void Clear() override { _list.clear(); }
    void Finish() override { Datas = _list; }

protected:
    std::vector<T> _list;
};

class SourceCusine : public Source<CusineData> {
public:
    void Next(Cells cells) override { _list.push_back(Create(cells)); }
    static CusineData Create(Cells cells) { return CusineData::Create(cells); }
};

class SourcIngredient : public Source<redev::Ingredient> {
public:
    void Next(Cells cells) override { _list.push_back(Create(cells)); }
    static redev::Ingredient Create(Cells cells) { return redev::Ingredient::Create(cells); }
};

// Reads the sheet of monsters. A monster may have several rows, and only the first one contains its name. So
// `LastId` keeps the name for the next rows.
class SourceMonster : public Source<MonsterDataRaw> {
public:
    std::string LastId;

    void Next(Cells cells) override;
};

// A boss has a row for each action. If the cell for health isn't empty, a new step of the fight begins with
// this row.
class SourceBosss : public Source<BossData> {
public:
    void Next(Cells cells) override;
};

class HtmlTableDatabaseManager {
public:
    // A file with one line for each sheet: its name and its address. If the file doesn't exist, the stored
    // copies of the sheets are read.
    static constexpr std::string_view AddressFile = "sheet_addresses.txt";

    SourceCusine Cusine;
    SourcIngredient Ingredient;
    SourceMonster MonsterData;
    SourceBosss Boss;

    HtmlTableDatabaseManager();
    ~HtmlTableDatabaseManager();
    HtmlTableDatabaseManager(const HtmlTableDatabaseManager&) = delete;

    void ReadAddresses();

    void DownlaodCusine(std::function<void()> completed = {});
    void DownloadIngredient(std::function<void()> completed = {});
    void DownlaodMonster(std::function<void()> completed = {});
    // If the download fails, the stored copy with the name `dataName` is read.
    void Download(std::string_view dataName, SheetSource& source, std::function<void()> completed = {});

    // Returns the page that was downloaded last. If there is none, returns the copy that is part of the game.
    // Returns an empty text if there is no copy either.
    static std::string DefaultCopy(std::string_view name);
    static void Parse(std::string_view text, SheetSource& source);  // does nothing if the text is empty

    const std::vector<CusineData>& CusineDatas() const { return Cusine.Datas; }

private:
    std::vector<RoutineHandle> _downloads;
};

}  // namespace pellorin::sheets
