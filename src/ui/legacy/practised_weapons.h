#pragma once

#include "ui/framework/dock.h"
#include "ui/legacy/weapon_cells.h"

// The page with all weapons that the hero has made. The weapons in his hands are shown beside them.
namespace redev::quastel::UI {

// A cell with a weapon. `Equiped` plays while the weapon is in one of the hero's hands.
class WeaponCell2 : public Component {
public:
    Ref<Image> Icon;
    Ref<FxManager> Equiped;

    void Fields(FieldList& fields) override { fields.Add("Icon", Icon).Add("Equiped", Equiped); }
    void Show(const WeaponData* weapon, bool equipped) const;
};

// A list of all weapons that the hero has made, with several pages.
class Weapons : public Component {
public:
    std::vector<Ref<WeaponCell2>> WeaponCells;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void Refresh();
    std::shared_ptr<WeaponData> At(int cell) const;  // returns the weapon in a cell of the current page

private:
    std::vector<std::shared_ptr<WeaponData>> _practicedWeapons;
};

// Shows the weapons of one hand.
class WeaponsOnHand : public Component {
public:
    std::vector<Ref<WeaponCell2>> WeaponCell2s;
    bool IsMainHand = true;

    void Fields(FieldList& fields) override;
    void Refresh() const;
};

class AllWeaponsNavigator : public UINavigation2DNavigationHorizontal {
public:
    Ref<UI::Weapons> Weapons;
    std::vector<Ref<WeaponsOnHand>> WeaponsOnHands;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh() override;
    void ScrollDown() override { Weapons->Pager->NextPage(); }
    void ScrollUp() override { Weapons->Pager->PrePage(); }
    void Use() override;  // puts the weapon into the hand to which it belongs, or takes it away
};

}  // namespace redev::quastel::UI
