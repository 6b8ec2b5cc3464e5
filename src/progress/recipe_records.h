#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"
#include "progress/weapon_id.h"

namespace pellorin {
class CuisineData;
class WeaponData2Base;
}  // namespace pellorin

namespace redev {

class AllBuffRecipes;
class IRecipe;
class ItemData;
struct BuffRecipe;

// Position and rotation of the stamp on a recipe's panel.
struct Stamp {
    float OffsetX = 0, OffsetY = 0, RotationAngles = 0;
    Vec3 Offset() const { return {OffsetX, OffsetY, 0}; }
};

// The player's progress with one dish or weapon.
struct RecipeRecord {
    std::string RecipeName;  // the key of a dish, or the number of a weapon
    int PracticeCount = 0;   // how often the player has made the dish or weapon
    Stamp StampOffset;
    int ViewCount = 0;
    bool Available = false;

    bool IsNew() const { return Available && PracticeCount < 1 && ViewCount < 1; }
    static constexpr bool Unlocked() { return true; }
    void SetToAvailable() {
        Available = true;
        ViewCount = 0;
    }
    void Members(auto&& visit) {
        visit("RecipeName", RecipeName);
        visit("PracticeCount", PracticeCount);
        visit("ViewCount", ViewCount);
        visit("Available", Available);
    }
};

// The records of all dishes or of all weapons. The record that was changed last is at the end.
class RecipeRecords {
public:
    int Count() const { return static_cast<int>(_list.size()); }
    const RecipeRecord& operator[](int i) const { return _list.at(i); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

    // Returns an empty record with this name if there is none.
    RecipeRecord Find(std::string_view name) const;
    const RecipeRecord* TryFind(std::string_view name) const;  // fast; returns null if there is none
    RecipeRecord Find(const BuffRecipe& recipe) const;
    RecipeRecord FindCuisine(const pellorin::CuisineData& dish) const;
    bool IsCrafted(const IRecipe* recipe) const;
    int CountOfPracticed() const;
    bool AnyNew() const;
    int CalculatePoints() const;  // returns how often the player has made something, in total
    // Like CalculatePoints(), but only for these recipes. A recipe that is already mastered gives no further
    // points.
    int CalculatePoints(const AllBuffRecipes& recipes) const;

    void Update(const RecipeRecord& record);
    void Update(const RecipeRecord& record, ItemData& item);  // also shows a new item to the player
    void PushToUpdateStack(const RecipeRecord& record) { _stack.push_back(record); }
    void UpdateTheStack();  // adds the records on the stack to the list, beginning with the last one
    void Clear() { _list.clear(); }

    // Every frame needs the records of the weapons, so there is a cache for them. FindWeaponInCache doesn't
    // see changes of the list until GenerateCache is called again.
    void GenerateCache();
    RecipeRecord FindWeaponInCache(const pellorin::WeaponData2Base& weapon) const;

    void Members(auto&& visit) { visit("_list", _list); }

private:
    std::vector<RecipeRecord> _list;
    std::vector<RecipeRecord> _stack;
    std::vector<RecipeRecord> _weaponCache;  // the index is the WeaponID
};

}  // namespace redev
