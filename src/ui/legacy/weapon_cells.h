#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/collections.h"
#include "progress/older_lists.h"
#include "ui/chapter/older/panel_flights.h"
#include "ui/framework/master_cells.h"
#include "ui/legacy/recipe_cells.h"

// Code that the older pages for weapons share: a page of weapons, and the weapons in the hero's hands.
namespace redev::quastel::WeaponCrafting {

using WeaponDatas = std::span<const std::shared_ptr<WeaponData>>;

// Returns the weapons on the present page.
WeaponDatas PageOf(WeaponDatas all, const redev::Pager& pager, int cells);

// Removes the ingredients from the bag, and adds one to the number of times that the weapon was made.
void PayAndCount(const WeaponData& weapon);
// Calls PayAndCount, and puts the weapon into the hand for which it is made. If the hero already holds
// something there, drops the weapon at his feet and returns false.
bool ForgeIntoHand(const WeaponData& weapon);

// Lets the icon of a new weapon fly from `From` to `To` of `flights`.
void Launch(FlyingItemManager2& flights, const Picture* icon);

// A weapon on a page.
class WeaponCell : public Component {
public:
    Ref<Image> Icon;
    Ref<FxManager> Equpted;  // played while the weapon is in a hand
    Ref<Fx> BetaFx;          // visible if the weapon isn't released yet
    std::shared_ptr<redev::WeaponData> WeaponData;

    void Fields(FieldList& fields) override;
    void Refresh(std::shared_ptr<redev::WeaponData> weapon);  // null: hides the cell

private:
    Color IconColor() const;
};

// Shows the weapons of the present page in the cells. `AllWeapons` is set by other code.
class WeaponCellsDisplayer : public Component {
public:
    static constexpr int kMaxWeapons = 128;

    MutableNonAllocList<std::shared_ptr<WeaponData>> AllWeapons{kMaxWeapons};
    std::vector<Ref<WeaponCell>> Cells;
    Ref<redev::Pager> Pager;
    // colours `Cells`, to show whether the player can make each weapon
    Ref<UIRecipe::RecipeCells> RecipeCells;

    void Fields(FieldList& fields) override;
    void Refresh();
    WeaponDatas WeaponsThisPage() const { return PageOf(AllWeapons, *Pager, CountOf(Cells)); }
    std::shared_ptr<WeaponData> At(int cell) const { return GetOrDefault(WeaponsThisPage(), cell); }
    int CellOf(const WeaponData& weapon) const;  // returns -1 if the weapon is on another page
};

// Marks a weapon that the hero could make and that the player hasn't seen yet.
class WeaponNew : public Component {
public:
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }
    void Update(float dt) override;
};

// Shows the weapon in a hand, from the older part of the saved game.
class EquipDockDisplayer : public Component {
public:
    Ref<Image> Icon;
    bool IsMainHand = true;

    void Fields(FieldList& fields) override { fields.Add("Icon", Icon).Add("IsMainHand", IsMainHand); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::WeaponCrafting
