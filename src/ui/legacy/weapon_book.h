#pragma once

#include "ui/legacy/page_grid.h"
#include "ui/legacy/weapon_cells.h"
#include "ui/legacy/weapon_details.h"

// The book with all weapons. Here the player makes weapons, and puts them into the hero's hands. With the
// keys the player moves over the weapons, or over the dock below them. The dock shows both hands.
namespace redev::quastel::WeaponCrafting {

class WeaponCraftingBookNav;
class WeaponCraftingDock;

// Decides whether the input goes to the book or to the dock, which shows the hero's hands.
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

// Updates the whole page except for the details of the chosen weapon.
class UIWeaponCraftingRefresher : public Component {
public:
    Ref<redev::quastel::WeaponCrafting::WeaponCellsDisplayer> WeaponCellsDisplayer;
    Ref<redev::quastel::WeaponCrafting::WeaponCraftingDock> WeaponCraftingDock;
    Ref<BuffBook::IngredientsUI> IngredientsUIWeaponcrafting;

    void Fields(FieldList& fields) override;
    void Refresh(const WeaponData* selected);
};

// The effect of the confirm key on the chosen weapon.
enum class CraftingStateDisplayerState { Craft, Equip, Unequip, NotEnoughIngredents };
class CraftingStateDisplayer : public Component {
public:
    std::vector<Ref<FxManager>> States;  // one for each value of CraftingStateDisplayerState, in this order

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
    // Deletes the record that the player has made the weapon. Also takes the ingredients of this weapon from
    // the player.
    void Debug_Delete() override;
    void UnEquip();  // removes the chosen weapon from the hero's hand

private:
    CraftingStateDisplayerState StateOf(const WeaponData* weapon) const;
    void Craft(const std::shared_ptr<WeaponData>& weapon);
    void TakeInHand(const WeaponData& weapon);
    void WeaponEquip(const WeaponData& weapon);
    void Fly(bool toHand, const WeaponData& weapon) const;
};

// Shows the weapons in both hands; the main hand is first. If the player confirms, the weapon is removed from
// the chosen hand.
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

// If the hero isn't beside an anvil, shows a hint that weapons can only be made there.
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
