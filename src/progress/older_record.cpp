/*
 * Answers what the player owns, can pay for, can make and hasn't looked at yet, using the older
 * parts of the player's data. The accessors create a missing part on first use, so even a query
 * may add an empty one, and calls still work after ClearOlderParts. The ingredient checks build on
 * each other: a list of costs is split into single items, and recipes add conditions on experience
 * and visibility.
 */
#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "progress/older_lists.h"
#include "progress/user_data.h"
#include "weapons/weapon_data2.h"

// Functions for the older parts of UserData. Newer code uses UserStatus instead, but older pages and stages
// still read these parts.
namespace redev {
namespace {

// Returns an older part of UserData, and creates it if it is missing.
template <class T>
T& Made(std::optional<T>& part) {
    return part ? *part : part.emplace();
}

// Removes all records that don't belong to one of the `recipes`. If a recipe has just become available, marks
// it as new.
template <class Recipes, class RecipeOf>
void Check(const Recipes& recipes, RecipeRecords& records, RecipeOf recipeOf) {
    // Collects copies first, because Clear() empties the records that Find reads. A recipe without
    // a record gets one here that holds just its name.
    std::vector<RecipeRecord> kept;
    for (const auto& recipe : recipes) {
        RecipeRecord record = records.Find(recipe->Key());
        // A record that is already available is kept as it is, even if the player has spent the
        // ingredients since.
        if (!record.Available && recipeOf(*recipe).Availible()) {
            record.SetToAvailable();
        }
        kept.push_back(record);
    }
    records.Clear();
    for (const RecipeRecord& record : kept) {
        records.Update(record);
    }
}

}  // namespace

RecipeRecords& UserData::WeaponCrafting() {
    return Made(_WeaponCrafting);
}

RecipeRecords& UserData::CookbookRecipesRecords() {
    return Made(_CookbookRecipesRecords);
}

IngredientsDic& UserData::Ingredients() {
    return Made(_Ingredients);
}

Achievements& UserData::Dialogues() {
    return Made(_Dialogues);
}

Achievements& UserData::ImportantItems() {
    return Made(_ImportantItems);
}

BuffesList& UserData::Buffes() {
    // A list with another number of slots is dropped with its contents and replaced by a new one.
    if (_buffes && _buffes->Count() != BuffesList::kSlots) {
        _buffes.reset();
    }
    return Made(_buffes);
}

MutableWeaponList& UserData::MainWeapons() {
    return Made(_MainWeapons);
}

MutableWeaponList& UserData::SubWeapons() {
    return Made(_SubWeapons);
}

// References that the accessors returned earlier are invalid after this call and must be fetched
// again.
void UserData::ClearOlderParts() {
    _WeaponCrafting.reset();
    _CookbookRecipesRecords.reset();
    _Ingredients.reset();
    _buffes.reset();
    MovingAbility.reset();
    _Dialogues.reset();
    TelporingTempleUnlocked.clear();
    _ImportantItems.reset();
    NewItems.clear();
    _MainWeapons.reset();
    _SubWeapons.reset();
}

void UserData::Cache() {
    for (MutableWeaponList* hand : {&MainWeapons(), &SubWeapons()}) {
        for (RuntimeWeapon& weapon : hand->Weapons) {
            // RuntimeWeapon::Members visits the key but not the ID, so the ID is derived from the
            // key here. A key that names no weapon gives None.
            weapon.ID = ParseOrDefault(weapon.DataKey, pellorin::WeaponID::None);
        }
    }
    WeaponCrafting().GenerateCache();
}

std::vector<RuntimeWeapon> UserData::AllWeapons() {
    // These are copies, main hand first. Empty slots are included: two hands with one slot each
    // give two entries, even if both are empty.
    std::vector<RuntimeWeapon> all = MainWeapons().Weapons;
    const auto& sub = SubWeapons().Weapons;
    all.insert(all.end(), sub.begin(), sub.end());
    return all;
}

bool UserData::IsEquip(const RuntimeWeapon* weapon) {
    auto holds = [weapon](const MutableWeaponList& hand) {
        return weapon->DataKey == (hand.Current() ? hand.Current()->DataKey : "");
    };
    return weapon && (holds(MainWeapons()) || holds(SubWeapons()));
}

bool UserData::HasWeaponOnHand(const WeaponData* weapon) {
    return MainWeapons().Contains(weapon) || SubWeapons().Contains(weapon);
}

void UserData::Equip(const RuntimeWeapon& weapon) {
    for (MutableWeaponList* hand : {&MainWeapons(), &SubWeapons()}) {
        // Only selects a weapon that a hand already holds. If neither hand has the key, nothing
        // changes; MutableWeaponList::Put is what fills a hand.
        if (int slot = RuntimWeaponExtension::IndexOf(hand->Weapons, weapon.DataKey); slot >= 0) {
            hand->CurrentEquip = slot;
        }
    }
}

// --- Older ingredients ---

bool UserData::Contains(const ItemData* item, int number) {
    // Weapons in the hands count too: 2 in the ingredients and 1 in the main hand are enough for
    // 3.
    return Ingredients().CountOf(item) + MainWeapons().GetCount(item) + SubWeapons().GetCount(item) >= number;
}

bool UserData::Contains(IngredientID ingredient, int number) {
    // A key item satisfies any number, so one record is enough even for 5. Unlike the overload for
    // ItemData, this one ignores weapons in the hands.
    if (ImportantItems().Contains(ingredient)) {
        return true;
    }
    const auto& pairs = Ingredients().IngredientPairs;
    auto pair = std::ranges::find(pairs, ingredient, &IngredientPair::IngredientID);
    return pair != pairs.end() && pair->Value >= number;
}

bool UserData::ContainsAny(std::span<const IngredientID> ingredients) {
    return std::ranges::any_of(ingredients, [this](IngredientID id) { return Contains(id, 1); });
}

bool UserData::Contains(std::span<const IngredientPair2> ingredients) {
    return std::ranges::all_of(ingredients,
                               [this](const IngredientPair2& pair) { return Contains(pair.ID, pair.Count); });
}

bool UserData::Contains(const Items& ingredients) {
    // An item that is needed twice is listed twice, so each entry is checked against the full
    // count: for two eggs and one flour, the egg is checked for 2 both times. An empty list is
    // always satisfied.
    return std::ranges::all_of(
        ingredients, [&](const auto& item) { return Contains(item.get(), ingredients.CountOf(item.get())); });
}

void UserData::Substract(std::span<const IngredientPair2> ingredients) {
    for (const IngredientPair2& cost : ingredients) {
        Ingredients().SafeAdd(cost.ID, -cost.Count);
    }
}

void UserData::Substract(const Items& ingredients) {
    for (const auto& item : ingredients) {
        // Takes one away per entry and reads the count again each time, so an item listed twice
        // goes from 5 to 4 to 3.
        Ingredients().SetCount(item.get(), Ingredients().CountOf(item.get()) - 1);
    }
}

// --- Older recipes ---

bool UserData::IsAvailible(const pellorin::CuisineData& dish) {
    // The experience must exceed the requirement: with ExpRequired 100, 100 points aren't enough,
    // but 101 are.
    return Contains(Items(dish.Ingredients3)) && dish.ExpRequired < Exp && dish.IsRevealed();
}

bool UserData::IsAvailible(const pellorin::WeaponData2Base& weapon) {
    return Contains(Items(weapon.Ingredients3)) && weapon.ExpRequired < Exp && weapon.IsRevealed();
}

bool UserData::IsRecommended(const pellorin::CuisineData* dish) {
    return dish && dish->IsRevealed() &&
           (dish->IsAlwaysRecommended ||
            (dish->IsForBeforeDoubleJumpSurgery && ImportantItems().Contains(Doublejump_ItemData)));
}

void UserData::CheckIfNewRecipeAvailible() {
    // Must run before Check, so that recipes which cost a key item find it among the ingredients.
    UpdateImportantItemsToIngredients();
    // Only checks weapons. If a dish were marked as new here, the "new" icon would also appear over all
    // cooking stations.
    if (auto* weapons = WeaponDataList::Instance()) {
        Check(weapons->Readies, WeaponCrafting(), [](const WeaponData& weapon) { return weapon.Recipe(); });
    }
}

void UserData::UpdateImportantItemsToIngredients() {
    const auto* items = AllDataList<ItemData>::Instance;
    for (const Achievement& record : ImportantItems()) {
        auto item = items ? items->Find(record.Name) : nullptr;
        // Adds an item only at count 0, so repeated calls don't raise the count and 3 stays 3. A
        // key item that was used up comes back with count 1.
        if (item && Ingredients().CountOf(item.get()) == 0) {
            Ingredients().SetCount(item.get(), 1);
        }
    }
}

bool UserData::AnyNew() {
    return CookbookRecipesRecords().AnyNew() || WeaponCrafting().AnyNew() || !NewItems.empty();
}

void UserData::DeleteBossRecord(const BossRecoreds& bosses) {
    VineBossDefeated = false;
    AreRiShanBossGrillDefeated = false;
    for (const auto& talk : bosses.BossDialogues) {
        Dialogues().Remove(talk->Key);
    }
}

}  // namespace redev
