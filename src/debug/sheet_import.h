#pragma once

#include <map>

#include "debug/sheet_sources.h"

namespace pellorin::sheets {

// The data of a monster from the spreadsheet.
struct MeleeData {
    static constexpr int Default = 10;

    int Damage = Default;
};
struct Shoot {};
struct MonsterData {
    std::string ID;
    int MonsterID = 0;
    int Health = 100;
    float MovingSpeed = 0.46f, JumpForece = 5;
    std::vector<Shoot> Shoots;
    std::vector<MeleeData> Melees;
};

// Reads the sheets of dishes, ingredients and monsters, and connects rows that belong together. The game's
// own tables don't change. If several rows have the same name, only the first one is used. Rows without a
// name are ignored.
class JsonDatabaseManager {
public:
    sheets::HtmlTableDatabaseManager HtmlTableDatabaseManager;
    std::map<std::string, IngredientID, std::less<>> FindIngridentID;
    std::map<std::string, CuisineID, std::less<>> FindCusineIdFromString;
    std::vector<MonsterData> MonsterDatas;
    std::vector<CusineData> CusineReadies;  // only dishes that are released

    ~JsonDatabaseManager() { _init.Stop(); }

    void Init();      // reads the stored copies of the sheets, and returns when this is done
    void Donwload();  // downloads the sheets; calls Then when all downloads have ended or failed
    bool IsDownloading() const { return _init.Running(); }
    void Then();

    const std::vector<CusineData>& Cusines() const { return HtmlTableDatabaseManager.Cusine.Datas; }
    const std::vector<redev::Ingredient>& Ingredients() const {
        return HtmlTableDatabaseManager.Ingredient.Datas;
    }
    // returns null if there is no such monster
    const MonsterData* FindMonsterData(std::string_view monsterID) const;

    // Replaces the items and dishes of the older content with the ingredients and dishes of the sheets. After
    // that, code that uses an index finds the new ones. A search by name still finds the old ones, because
    // saved games contain their names.
    void BackCapacity() const;

private:
    void NumberIngredients();
    void LinkDish(CusineData& dish) const;
    void GroupMonsters();
    IngredientID IdOf(std::string_view ingredient) const;

    RoutineHandle _init;
};

}  // namespace pellorin::sheets
