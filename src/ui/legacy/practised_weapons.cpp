/*
 * Lists the forged weapons page by page beside those in the hero's hands, and lets the player
 * equip or remove the chosen one. The saved weapon lists are the only record of what is equipped:
 * `Use` changes them, and each refresh reads them again.
 */
#include "ui/legacy/practised_weapons.h"

#include "ui/legacy/page_grid.h"

namespace redev::quastel::UI {

void WeaponCell2::Show(const WeaponData* weapon, bool equipped) const {
    Icon->Look = weapon ? weapon->Icon() : nullptr;
    Icon->Owner().SetActive(weapon);
    // Also runs for an empty cell, so that no mark remains from an earlier weapon.
    Equiped->Toggle(equipped);
}

void Weapons::Fields(FieldList& fields) {
    fields.Add("WeaponCells", WeaponCells).Add("Pager", Pager);
}

void Weapons::Refresh() {
    _practicedWeapons.clear();
    if (const WeaponDataList* weapons = WeaponDataList::Instance()) {
        std::ranges::copy_if(*weapons, std::back_inserter(_practicedWeapons),
                             [](const auto& weapon) { return weapon->IsForged(); });
    }
    // The number of pages must be set before `At` cuts the current page out of the list.
    Pager->SetTotalPages(CountOf(_practicedWeapons), CountOf(WeaponCells));
    Pager->Refresh();
    for (int i = 0; const Ref<WeaponCell2>& cell : WeaponCells) {
        const std::shared_ptr<WeaponData> weapon = At(i++);
        cell->Show(weapon.get(), weapon && Game().HasWeaponOnHand(weapon.get()));
    }
}

std::shared_ptr<WeaponData> Weapons::At(int cell) const {
    return GetOrDefault(WeaponCrafting::PageOf(_practicedWeapons, *Pager, CountOf(WeaponCells)), cell);
}

void WeaponsOnHand::Fields(FieldList& fields) {
    fields.Add("WeaponCell2s", WeaponCell2s).Add("IsMainHand", IsMainHand);
}

void WeaponsOnHand::Refresh() const {
    const std::vector<RuntimeWeapon>& held = Game().GetWeaponList(IsMainHand).Weapons;
    for (int i = 0; const Ref<WeaponCell2>& cell : WeaponCell2s) {
        cell->Show(GetOrDefault(held, i++).Data().get(), false);
    }
}

void AllWeaponsNavigator::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("Weapons", Weapons).Add("WeaponsOnHands", WeaponsOnHands);
}

void AllWeaponsNavigator::Refresh() {
    Weapons->Refresh();
    for (const Ref<WeaponsOnHand>& hand : WeaponsOnHands) {
        hand->Refresh();
    }
}

// Works as a switch: a weapon that is not in a hand goes to the hand given by `MainHand`, and one
// that is held is taken away. An empty cell does nothing.
void AllWeaponsNavigator::Use() {
    const std::shared_ptr<WeaponData> weapon = Weapons->At(Index());
    if (!weapon) {
        return;
    }
    if (!Game().HasWeaponOnHand(weapon.get())) {
        Game().GetWeaponList(weapon->MainHand).Put(RuntimeWeapon(*weapon));
        return;
    }
    // The weapon is subtracted from both hands, so it does not matter which one holds it.
    Items item;
    item.SetArray({weapon->ItemData});
    Game().MainWeapons().Substract(item);
    Game().SubWeapons().Substract(item);
}

}  // namespace redev::quastel::UI
