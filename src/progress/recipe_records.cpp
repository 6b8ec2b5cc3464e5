/*
 * Stores how often recipes were made, finds records by name and adds up points from them. Update
 * leaves a single record per name and puts it at the end, so recently changed recipes come last.
 * The weapon cache holds copies indexed by weapon ID, and Update doesn't touch it, so
 * GenerateCache must run before FindWeaponInCache can show a change.
 */
#include "progress/recipe_records.h"

#include "cuisine/cuisine_data.h"
#include "progress/older_lists.h"
#include "ui/chapter/key_item_pop_up.h"
#include "weapons/weapon_data2.h"

namespace redev {

const RecipeRecord* RecipeRecords::TryFind(std::string_view name) const {
    auto found = std::ranges::find(_list, name, &RecipeRecord::RecipeName);
    // Points into the list, so the pointer must not be kept across an Update.
    return found == _list.end() ? nullptr : &*found;
}

RecipeRecord RecipeRecords::Find(std::string_view name) const {
    const RecipeRecord* found = TryFind(name);
    // The substitute for a missing record isn't added to the list; only Update stores it.
    return found ? *found : RecipeRecord{std::string(name)};
}

RecipeRecord RecipeRecords::Find(const BuffRecipe& recipe) const {
    return Find(recipe.Key());
}

RecipeRecord RecipeRecords::FindCuisine(const pellorin::CuisineData& dish) const {
    return Find(dish.IdRecipe);
}

bool RecipeRecords::IsCrafted(const IRecipe* recipe) const {
    return recipe && Find(recipe->Key()).PracticeCount > 0;
}

int RecipeRecords::CountOfPracticed() const {
    return static_cast<int>(
        std::ranges::count_if(_list, [](const RecipeRecord& record) { return record.PracticeCount > 0; }));
}

bool RecipeRecords::AnyNew() const {
    return std::ranges::any_of(_list, &RecipeRecord::IsNew);
}

int RecipeRecords::CalculatePoints() const {
    int points = 0;
    for (const RecipeRecord& record : _list) {
        points += record.PracticeCount;
    }
    return points;
}

int RecipeRecords::CalculatePoints(const AllBuffRecipes& recipes) const {
    int points = 0;
    for (const RecipeRecord& record : _list) {
        if (auto recipe = recipes.Find(record.RecipeName)) {
            // Practice beyond the requirement earns nothing: with 5 made and 3 required, the
            // recipe gives 3 points. Records that aren't in `recipes` give none.
            points += std::min(record.PracticeCount, recipe->RequiringPracticingCountForComplete);
        }
    }
    return points;
}

void RecipeRecords::Update(const RecipeRecord& record) {
    RecipeRecord last = record;  // a copy, because `record` may point into the list
    std::erase_if(_list, [&last](const RecipeRecord& old) { return old.RecipeName == last.RecipeName; });
    _list.push_back(std::move(last));
}

void RecipeRecords::Update(const RecipeRecord& record, ItemData& item) {
    // Must compare before Update replaces the old record. The pop-up appears when the count goes
    // from 0 to 1, but not from 1 to 2.
    if (Find(record.RecipeName).PracticeCount == 0 && record.PracticeCount > 0) {
        quastel::ImportantUIOpener::Show(item);
    }
    Update(record);
}

void RecipeRecords::UpdateTheStack() {
    // Reads the size once, so the loop handles just the records that were on the stack at the
    // start.
    for (size_t count = _stack.size(); count > 0; --count) {
        RecipeRecord record = std::move(_stack.back());
        _stack.pop_back();
        Update(record);
    }
}

void RecipeRecords::GenerateCache() {
    using pellorin::WeaponID;
    // Resets all entries, so that a weapon whose record was removed doesn't keep its old one.
    _weaponCache.assign(NamesOf(WeaponID{}).size(), {});
    // Loops backwards, so that the first record is used if there are several for the same weapon.
    for (auto record = _list.rbegin(); record != _list.rend(); ++record) {
        auto id = static_cast<size_t>(ParseOrDefault(record->RecipeName, WeaponID::None));
        if (id < _weaponCache.size()) {
            _weaponCache[id] = *record;
        }
    }
}

RecipeRecord RecipeRecords::FindWeaponInCache(const pellorin::WeaponData2Base& weapon) const {
    auto id = static_cast<size_t>(weapon.ID);
    RecipeRecord record = id < _weaponCache.size() ? _weaponCache[id] : RecipeRecord{};
    // The entry of a weapon without a record has no name, so the name is filled in from the ID.
    record.RecipeName = NamesOf(weapon.ID)[id].first;
    return record;
}

}  // namespace redev
