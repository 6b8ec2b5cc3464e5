#pragma once

#include <vector>

#include "components/fx.h"
#include "progress/older_weapons.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/legacy/page_grid.h"

// A page on which the player chooses the present weapon of each hand. There is a tab for each hand.
namespace redev::quastel::WeaponEquipment {

class WeaponListController;

// A cell that shows one of the hero's weapons, on the page for choosing weapons or in the circle of weapons.
// On the page, a click chooses the weapon. In the circle, `Controller` is null, and another component handles
// the click.
class WeaponCell : public Component,
                   public PointerHoverListener,
                   public PointerPressListener,
                   public PointerClickListener {
public:
    bool Selected = false, Equiped = false, IsHover = false;
    const Picture* Icon = nullptr;
    int Index = 0;  // slot in the hand's list of weapons; -1: the weapon that the hero holds
    Ref<Image> IconImage;
    Ref<Fx> SelectedFx, EquippedFx, HoverFx;
    Ref<WeaponListController> Controller;

    void Fields(FieldList& fields) override;
    void OnDisable() override { Selected = IsHover = false; }
    void Update(float dt) override;
    void Refresh(const RuntimeWeapon* weapon);
    void Refresh() const;

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

private:
    float _counter = 0;  // seconds left for a double click, which equips the weapon; unscaled
};

// A tab of the weapon page, for the weapons of one hand. It opens when it is pressed.
class WeaponSlotTab : public Component, public PointerPressListener {
public:
    bool MainWeapon = true;
    Ref<Fx> SelectedFx;
    Ref<WeaponListController> Controller;

    void Fields(FieldList& fields) override;
    void OnPointerDown(const PointerEvent&) override;
};

// Opens the tab of a hand when the pointer moves onto the present weapon of this hand.
class HoverToTab : public Component, public PointerHoverListener {
public:
    bool MainHand = true;
    Ref<WeaponListController> Controller;

    void Fields(FieldList& fields) override {
        fields.Add("MainHand", MainHand).Add("Controller", Controller);
    }
    void OnPointerEnter(const PointerEvent&) override;
};

// The tabs for the weapons of the main hand and of the other hand. Stores which tab is open.
class TabManager : public Component {
public:
    Ref<redev::quastel::HoverIndexer> HoverIndexer;
    Ref<WeaponSlotTab> Main, Sub;

    void Fields(FieldList& fields) override;
    bool MainWeapon() const { return HoverIndexer->Index() == 0; }
    void SetMainWeapon(bool isMain) const { HoverIndexer->SetIndex(isMain ? 0 : 1); }
    void Refresh() const;
};

// The page where the player chooses weapons. Keys move through the weapons of the open tab, and Confirm lets
// the hero use the chosen one.
class WeaponListController : public PageGrid {
public:
    static constexpr int kColumns = 5, kCells = 11;

    Ref<redev::quastel::WeaponEquipment::TabManager> TabManager;
    Ref<Object> Root;  // the page; keys only work while it is open
    Ref<WeaponCell> CurrentMain, CurrentSub;
    std::vector<Ref<WeaponCell>> WeaponCells;
    Ref<Text> Name, Description;
    Ref<Object> AbandonButton, AbandonConfirm;
    Ref<Image> AbandonIcon;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    int Width() const override { return kColumns; }
    int Max() const override { return kCells - 1; }

    bool Showing() const { return Root->ActiveSelf(); }
    void Tab(bool mainHand);
    void Click(int index);
    void Hover(int index);
    void Apply();
    void Abandon();  // removes the present weapon from the chosen hand

    void Refresh() override;
    void Use() override { Apply(); }
    void NextPage() override { Tab(!TabManager->MainWeapon()); }
    void PrePage() override { NextPage(); }

private:
    static MutableWeaponList& List(bool mainHand);
    void RefreshCells(const MutableWeaponList& list) const;
};

}  // namespace redev::quastel::WeaponEquipment
