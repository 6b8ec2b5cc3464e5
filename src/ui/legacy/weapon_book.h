#pragma once

#include "ui/legacy/page_grid.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"

// The book of weapons: forges them and puts them into the hands. Its keys move over the weapons, or over the
// dock below them, which shows both hands.
namespace redev::quastel::WeaponCrafting {

class WeaponCraftingBookNav;
class WeaponCraftingDock;

// Gives the input to the book or to the dock.
class WeaponCraftingNavs : public Component {
public:
    enum WeaponCraftingNavsIndex { Book, Dock };

    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;
    Ref<redev::quastel::WeaponCrafting::WeaponCraftingBookNav> WeaponCraftingBookNav;

    void Fields(FieldList& fields) override;
    void OnEnable() override { SetIndex(Book); }
    int Index() const { return GameObjectChildrenStateMachine->Index; }
    void SetIndex(int index) const;
};

// Shows everything on the page except the chosen weapon's own details.
class UIWeaponCraftingRefresher : public Component {
public:
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayer> WeaponCellsDisplayer;
    Ref<redev::quastel::WeaponCrafting::WeaponCraftingDock> WeaponCraftingDock;
    Ref<BuffBook::IngredientsUI> IngredientsUIWeaponcrafting;

    void Fields(FieldList& fields) override;
    void Refresh(const WeaponData* selected);
};

// The action that a confirm would do with the chosen weapon.
enum class CraftingStateDisplayerState { Craft, Equip, Unequip, NotEnoughIngredents };
class CraftingStateDisplayer : public Component {
public:
    std::vector<Ref<FxManager>> States;  // in the order of CraftingStateDisplayerState

    void Fields(FieldList& fields) override { fields.Add("States", States); }
    void Refresh(CraftingStateDisplayerState state) const;
};

class WeaponCraftingBookNav : public PageGrid {
public:
    Ref<WeaponCellsDisplayer> WeaponCraftingBook;
    Ref<UIWeaponCraftingRefresher> Refresher;
    Ref<CraftingStateDisplayer> State;
    Ref<UI::WeaopnDataDetail> WeaopnDataDetail;
    Ref<redev::quastel::WeaponCrafting::WeaponCraftingNavs> WeaponCraftingNavs;
    Ref<FxManager> FxDeny, FxSuccees;
    Ref<FlyingItemManager2> Flights;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }

    std::shared_ptr<WeaponData> CurrentSelected() const { return WeaponCraftingBook->At(Index()); }
    void Refresh() override;
    void Use() override;
    void NextPage() override { WeaponCraftingBook->Pager->NextPage(); }
    void PrePage() override { WeaponCraftingBook->Pager->PrePage(); }
    void ScrollDown() override { WeaponCraftingNavs->SetIndex(WeaponCraftingNavs::Dock); }
    void Debug_Delete() override;  // forgets that the player forged the weapon, and removes its ingredients
    void UnEquip();                // the chosen weapon goes back to its cell

private:
    CraftingStateDisplayerState StateOf(const WeaponData* weapon) const;
    void Craft(const std::shared_ptr<WeaponData>& weapon);
    void TakeInHand(const WeaponData& weapon);
    void WeaponEquip(const WeaponData& weapon);
    void Fly(bool toHand, const WeaponData& weapon) const;
};

// Both hands, the main hand first. A confirm empties one.
class WeaponCraftingDock : public PageGrid {
public:
    std::vector<Ref<EquipDockDisplayer>> EquipDockDisplayers;
    Ref<UI::WeaopnDataDetail> WeaopnDataDetail;
    Ref<redev::quastel::WeaponCrafting::WeaponCraftingNavs> WeaponCraftingNavs;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    int Width() const override { return 2; }
    int Max() const override { return 1; }
    void Refresh() override;
    void Use() override;
    void NextPage() override {}
    void PrePage() override {}
    void ScrollUp() override;
    void Debug_Delete() override { Use(); }
};

// Tells a player who isn't beside an anvil that weapons can only be forged there.
class WeaponCrafterNeedHint : public Component {
public:
    Ref<FxManager> Hint;

    void Fields(FieldList& fields) override { fields.Add("Hint", Hint); }
    void OnEnable() override { Refresh(); }
    void Update(float) override { Refresh(); }

private:
    void Refresh() const;
};

}  // namespace redev::quastel::WeaponCrafting
