/*
 * Fills one cached list of older-class objects from two sources. Entries of the older list are
 * shared as they are, while a newer record whose key is missing there is converted:
 * `OlderWeaponOf` copies its fields, makes a new item for it and looks up the existing item of its
 * recipe. Converted objects keep pointing to their records, so the records must outlive the list.
 */
#include "weapons/older/all_weapons.h"

#include "host/drawing/picture.h"
#include "progress/key_items.h"
#include "progress/older_lists.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

using redev::ItemData;

std::shared_ptr<ItemData> ItemOf(WeaponData2Base& weapon) {
    auto item = std::make_shared<ItemData>();
    item->AssetName = weapon.Key();
    item->Apply(weapon);
    // Holds the record by reference and builds the text at each call instead of storing it.
    item->Describes = [&weapon] { return weapon.DescriptionFormated(); };
    item->Beta = false;
    if (const std::string icon = "weapon/" + weapon.Key(); host::HasPicture(icon)) {
        item->Sprite = host::FindPicture(icon);
    }
    return item;
}

// Returns the older record (`ItemData`) of the item, or null if there is none.
std::shared_ptr<ItemData> ItemOf(ImportantItem2* item) {
    const auto* items = redev::AllDataList<ItemData>::Instance;
    return item && items ? items->Find(item->Key) : nullptr;
}

std::shared_ptr<redev::WeaponData> OlderWeaponOf(WeaponData2Base& record) {
    auto weapon = std::make_shared<redev::WeaponData>();
    weapon->AssetName = record.Key();
    weapon->BetaOnly = false;
    weapon->MainHand = record.MainHand();
    weapon->IsSword = record.IsSword;
    weapon->ExpRequired = record.ExpRequired;
    weapon->ItemData = ItemOf(record);
    weapon->IngredientItems = redev::Items(record.Ingredients3);
    weapon->InfoUnlocker = ItemOf(record.RequirdRecipe);
    weapon->Story = {};  // replaces the default text, because no weapon has a story
    weapon->WeaponData2 = &record;
    return weapon;
}

}  // namespace

std::span<const std::shared_ptr<redev::WeaponData>> Weapons::AllWeaponDatas() {
    // An empty list means that it hasn't been built yet.
    if (_all.empty()) {
        Initialize();
    }
    return _all;
}

void Weapons::Initialize() {
    const redev::WeaponDataList* older = redev::WeaponDataList::Instance();
    if (older) {
        _all.assign(older->begin(), older->end());
    }
    for (WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        // With older keys A and B and records B and C, the result is A, B, C. Without an older
        // list, all records are converted.
        if (!older || !older->Find(weapon->Key())) {
            _all.push_back(OlderWeaponOf(*weapon));
        }
    }
}

}  // namespace pellorin
