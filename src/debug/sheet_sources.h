#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "progress/older_dishes.h"

// The developers write early versions of some tables into a spreadsheet, whose sheets are published as web
// pages. These classes fetch the pages and make records of their rows.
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
    std::string FileName = "FileName";  // of its copies
    std::string Url;
    std::string Dowloaded;  // the last page that has arrived

    virtual ~SheetSource() = default;
    virtual void Clear() = 0;
    virtual void Next(Cells cells) = 0;  // takes a row
    virtual void Finish() = 0;           // all rows were read
};

template <class T>
class Source : public SheetSource {
public:
    std::vector<T> Datas;  // of the last page that was read to its end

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

// A monster may have several rows, of which only the first names it.
class SourceMonster : public Source<MonsterDataRaw> {
public:
    std::string LastId;

    void Next(Cells cells) override;
};

// A boss has a row for each action; a step of his fight begins where its health is told.
class SourceBosss : public Source<BossData> {
public:
    void Next(Cells cells) override;
};

class HtmlTableDatabaseManager {
public:
    // A line for each sheet, with its name and its address. Without it the copies are read.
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
    // A page that doesn't arrive is replaced by the copy of that name.
    void Download(std::string_view dataName, SheetSource& source, std::function<void()> completed = {});

    // The page that arrived last, or the one that the game brings along; empty where there is none.
    static std::string DefaultCopy(std::string_view name);
    static void Parse(std::string_view text, SheetSource& source);  // an empty text changes nothing

    const std::vector<CusineData>& CusineDatas() const { return Cusine.Datas; }

private:
    std::vector<RoutineHandle> _downloads;
};

}  // namespace pellorin::sheets
