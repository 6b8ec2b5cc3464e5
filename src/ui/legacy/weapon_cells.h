#pragma once

#include <memory>
#include <span>
#include <vector>

#include "framework/collections.h"
#include "progress/older_lists.h"
#include "ui/chapter/older/panel_flights.h"
#include "ui/framework/master_cells.h"
#include "ui/legacy/recipe_cells.h"

// Things that the older pages for weapons have in common: a page of weapons, and the hands' weapons.
namespace redev::quastel::WeaponCrafting {

using WeaponDatas = std::span<const std::shared_ptr<WeaponData>>;

// Returns the weapons on the pager's current page.
WeaponDatas PageOf(WeaponDatas all, const redev::Pager& pager, int cells);

// Pays the ingredients, and counts the weapon as forged once more.
void PayAndCount(const WeaponData& weapon);
// Calls PayAndCount, and puts the weapon into its hand. If the hand isn't empty, the weapon falls to the
// hero's feet, and the function returns false.
bool ForgeIntoHand(const WeaponData& weapon);

// Sends off the icon of a weapon that was just forged.
void Launch(FlyingItemManager2& flights, const Picture* icon);

// A weapon on a page.
class WeaponCell : public Component {
public:
    Ref<Image> Icon;
    Ref<FxManager> Equpted;  // plays while a hand holds the weapon
    Ref<Fx> BetaFx;          // on if the weapon isn't released
    std::shared_ptr<redev::WeaponData> WeaponData;

    void Fields(FieldList& fields) override;
    void Refresh(std::shared_ptr<redev::WeaponData> weapon);  // null hides the cell

private:
    Color IconColor() const;
};

// Fills the cells with the weapons of the present page. The page's owner fills `AllWeapons`.
class WeaponCellsDisplayer : public Component {
public:
    static constexpr int kMaxWeapons = 128;

    MutableNonAllocList<std::shared_ptr<WeaponData>> AllWeapons{kMaxWeapons};
    std::vector<Ref<WeaponCell>> Cells;
    Ref<redev::Pager> Pager;
    Ref<UIRecipe::RecipeCells> RecipeCells;  // tint the same cells by whether the player can make the weapon

    void Fields(FieldList& fields) override;
    void Refresh();
    WeaponDatas WeaponsThisPage() const { return PageOf(AllWeapons, *Pager, CountOf(Cells)); }
    std::shared_ptr<WeaponData> At(int cell) const { return GetOrDefault(WeaponsThisPage(), cell); }
    int CellOf(const WeaponData& weapon) const;  // -1 if it is on another page
};

// Marks a weapon that the hero could forge, and that the player hasn't looked at.
class WeaponNew : public Component {
public:
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }
    void Update(float dt) override;
};

// Shows the weapon that a hand holds, by the older part of the saved game.
class EquipDockDisplayer : public Component {
public:
    Ref<Image> Icon;
    bool IsMainHand = true;

    void Fields(FieldList& fields) override { fields.Add("Icon", Icon).Add("IsMainHand", IsMainHand); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::WeaponCrafting
