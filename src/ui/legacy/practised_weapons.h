#pragma once

#include "ui/framework/dock.h"
#include "ui/legacy/weapon_cells.h"

// The page of weapons that the hero has forged, and beside them those in his hands.
namespace redev::quastel::UI {

// A weapon's cell; `Equiped` plays while a hand holds the weapon.
class WeaponCell2 : public Component {
public:
    Ref<Image> Icon;
    Ref<FxManager> Equiped;

    void Fields(FieldList& fields) override { fields.Add("Icon", Icon).Add("Equiped", Equiped); }
    void Show(const WeaponData* weapon, bool equipped) const;
};

// All weapons that the hero has forged, page by page.
class Weapons : public Component {
public:
    std::vector<Ref<WeaponCell2>> WeaponCells;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void Refresh();
    std::shared_ptr<WeaponData> At(int cell) const;  // of the present page

private:
    std::vector<std::shared_ptr<WeaponData>> _practicedWeapons;
};

// Shows the weapons that one hand holds.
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
    void Use() override;  // puts the weapon into its hand, or takes it out
};

}  // namespace redev::quastel::UI
