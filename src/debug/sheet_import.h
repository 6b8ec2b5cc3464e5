#pragma once

#include <map>

#include "debug/sheet_sources.h"

namespace pellorin::sheets {

// A monster's data from the sheets.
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

// Reads the sheets of dishes, ingredients and monsters, and links their rows to each other. The game's own
// tables stay as they are. If several rows have the same name, the first one is used; rows without a name are
// ignored.
class JsonDatabaseManager {
public:
    sheets::HtmlTableDatabaseManager HtmlTableDatabaseManager;
    std::map<std::string, IngredientID, std::less<>> FindIngridentID;
    std::map<std::string, CuisineID, std::less<>> FindCusineIdFromString;
    std::vector<MonsterData> MonsterDatas;
    std::vector<CusineData> CusineReadies;  // only the released ones

    ~JsonDatabaseManager() { _init.Stop(); }

    void Init();      // reads the stored copies of the sheets before it returns
    void Donwload();  // links the rows when each page has arrived or failed
    bool IsDownloading() const { return _init.Running(); }
    void Then();

    const std::vector<CusineData>& Cusines() const { return HtmlTableDatabaseManager.Cusine.Datas; }
    const std::vector<redev::Ingredient>& Ingredients() const {
        return HtmlTableDatabaseManager.Ingredient.Datas;
    }
    const MonsterData* FindMonsterData(std::string_view monsterID) const;  // null if there is none

    // Replaces the items and dishes of the older content by the rows. From then on they are found by index. A
    // search by name still finds the old items and dishes, because saved games contain their names.
    void BackCapacity() const;

private:
    void NumberIngredients();
    void LinkDish(CusineData& dish) const;
    void GroupMonsters();
    IngredientID IdOf(std::string_view ingredient) const;

    RoutineHandle _init;
};

}  // namespace pellorin::sheets
