/*
 * Holds what the crafting pages share: cutting a page out of the weapon list, paying for a weapon,
 * and drawing the cells and hands. WeaponCellsDisplayer sets the pager first, then gives each cell
 * its weapon and passes the matching recipes on to RecipeCells. The weapon cells, the marks for
 * new weapons and the dock read their state from Game() when they are updated.
 */
#include "ui/legacy/weapon_cells.h"

#include "combat/battle_manager.h"
#include "ui/legacy/page_grid.h"

namespace redev::quastel::WeaponCrafting {

// Both limits keep the span inside the list. With 30 weapons and 12 cells, page 2 gives weapons 24
// to 29, and page 3 gives an empty span. The result is a view, so it must not outlive the list or
// a change to it.
WeaponDatas PageOf(WeaponDatas all, const redev::Pager& pager, int cells) {
    const size_t first = std::min(all.size(), static_cast<size_t>(pager.CurrentPage * cells));
    return all.subspan(first, std::min(static_cast<size_t>(cells), all.size() - first));
}

// Doesn't check whether the player has the ingredients, so callers must do that first. `record` is
// a copy, and the new count is lost without Update.
void PayAndCount(const WeaponData& weapon) {
    Game().Substract(weapon.Ingredients());
    RecipeRecord record = Game().WeaponCrafting().Find(weapon.AssetName);
    ++record.PracticeCount;
    Game().WeaponCrafting().Update(record);
}

bool ForgeIntoHand(const WeaponData& weapon) {
    PayAndCount(weapon);
    // Put returns a negative number if the weapon finds no place in the hand.
    if (Game().GetWeaponList(weapon.MainHand).Put(RuntimeWeapon(weapon)) >= 0) {
        return true;
    }
    if (IHero::Instance) {
        BattleManager::Instance().Drop(weapon.ItemData, IHero::Instance->WorldPosition());
    }
    return false;
}

void Launch(FlyingItemManager2& flights, const Picture* icon) {
    if (FlyingItem2* item = flights.Fly()) {
        item->Icon().Look = icon;
    }
}

void WeaponCell::Fields(FieldList& fields) {
    fields.Add("Icon", Icon).Add("Equpted", Equpted).Add("BetaFx", BetaFx);
}

// Needs a weapon: WeaponData is used without a null check, so Refresh calls this inside its own
// check.
Color WeaponCell::IconColor() const {
    return WeaponData->InfoUnlocked() ? Color() : Color(0, 0, 0);
}

void WeaponCell::Refresh(std::shared_ptr<redev::WeaponData> weapon) {
    // Must be set first, because IconColor reads the member. Null hides the cell and turns off its
    // mark for equipped weapons.
    WeaponData = std::move(weapon);
    Owner().SetActive(WeaponData != nullptr);
    Equpted->Toggle(WeaponData && Game().HasWeaponOnHand(WeaponData.get()));
    if (WeaponData) {
        Icon->Look = WeaponData->Icon();
        Icon->Tint = IconColor();
        BetaFx->SetIsPlaying(WeaponData->BetaOnly);
    }
}

void WeaponCellsDisplayer::Fields(FieldList& fields) {
    fields.Add("Cells", Cells).Add("Pager", Pager).Add("RecipeCells", RecipeCells);
}

void WeaponCellsDisplayer::Refresh() {
    Pager->SetTotalPages(AllWeapons.Count(), CountOf(Cells));
    Pager->Refresh();
    // Clears the recipes of the previous page, so that a cell without a weapon doesn't keep an old
    // one.
    RecipeCells->Datas.assign(Cells.size(), {});
    for (int i = 0; const Ref<WeaponCell>& cell : Cells) {
        const std::shared_ptr<WeaponData> weapon = At(i);
        cell->Refresh(weapon);
        if (weapon) {
            RecipeCells->Datas[i] = weapon->Recipe();
        }
        ++i;
    }
    RecipeCells->Refresh();
}

// Compares addresses, so a copy of the weapon isn't found. The result counts from the start of the
// page: with 12 cells, weapon 25 is in cell 1 of page 2.
int WeaponCellsDisplayer::CellOf(const WeaponData& weapon) const {
    const WeaponDatas page = WeaponsThisPage();
    const auto found = std::ranges::find(page, &weapon, &std::shared_ptr<WeaponData>::get);
    return found == page.end() ? -1 : static_cast<int>(found - page.begin());
}

void WeaponNew::Update(float) {
    const auto& weapon = Owner().Get<WeaponCell>()->WeaponData;
    // A weapon without a record gives null, and the mark stays off.
    const RecipeRecord* record = weapon ? Game().WeaponCrafting().TryFind(weapon->AssetName) : nullptr;
    fxManager->Toggle(record && record->IsNew());
}

void EquipDockDisplayer::Refresh() {
    const RuntimeWeapon* held = Game().GetWeaponList(IsMainHand).Current();
    const auto weapon = held ? held->Data() : nullptr;
    Icon->Look = weapon ? weapon->Icon() : nullptr;
    Icon->Owner().SetActive(Icon->Look);
}

}  // namespace redev::quastel::WeaponCrafting
