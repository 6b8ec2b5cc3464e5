/*
 * Lets the player look through the weapons of each hand and equip or abandon them. Cells and tabs
 * pass pointer events to WeaponListController, whose choice consists of the open tab and the
 * grid's index. Apply and Abandon change the weapon lists of the game, and Refresh then draws the
 * page again from these lists. CurrentEquip may be -1 or name an empty slot, and both mean an
 * empty hand, so slots are read through SlotOf.
 */
#include "ui/legacy/weapon_equipment.h"

#include "framework/collections.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"

namespace redev::quastel::WeaponEquipment {
namespace {

constexpr std::string_view kEmpty = "--";
constexpr float kDoubleClickTime = 0.5f;  // longest time between the two clicks, in seconds

// Returns a slot of the list. Null if there is no such slot or if it is empty.
const RuntimeWeapon* SlotOf(const MutableWeaponList& list, int slot) {
    const bool isThere = slot >= 0 && slot < CountOf(list.Weapons) && list.Weapons[slot].Exists();
    return isThere ? &list.Weapons[slot] : nullptr;
}

bool IsTwoHanded(const RuntimeWeapon* weapon) {
    return weapon && weapon->Data()->TwoHand;
}

}  // namespace

// --- A cell ---

void WeaponCell::Fields(FieldList& fields) {
    fields.Add("Index", Index).Add("IconImage", IconImage).Add("SelectedFx", SelectedFx);
    fields.Add("EquipedFx", EquippedFx).Add("HoverFx", HoverFx).Add("Controller", Controller);
}

void WeaponCell::Update(float) {
    // Runs on below zero, which does no harm because only the sign is tested. Unscaled time keeps
    // the double click independent of the game's speed.
    _counter -= Time().UnscaledDelta;
    Refresh();
}

void WeaponCell::Refresh(const RuntimeWeapon* weapon) {
    const auto data = weapon ? weapon->Data() : nullptr;
    Icon = data ? data->Icon() : nullptr;
    Refresh();
}

void WeaponCell::Refresh() const {
    IconImage->Look = Icon;
    IconImage->Owner().SetActive(Icon);
    SelectedFx->SetIsPlaying(Selected);
    EquippedFx->SetIsPlaying(Equiped);
    HoverFx->SetIsPlaying(IsHover);
}

void WeaponCell::OnPointerEnter(const PointerEvent&) {
    IsHover = true;
    if (Controller) {
        Controller->Hover(Index);
    }
}

void WeaponCell::OnPointerExit(const PointerEvent&) {
    IsHover = false;
}

void WeaponCell::OnPointerClick(const PointerEvent&) {
    if (Controller) {
        Controller->Click(Index);
        // Click comes first, so that Apply uses the index of this cell. Each cell has its own
        // counter, so quick clicks on two cells aren't a double click. Clicks at 0, 0.3 and 0.7
        // seconds apply twice, because each click starts the time again.
        if (_counter > 0) {
            Controller->Apply();
        }
        _counter = kDoubleClickTime;
    }
}

// --- The tabs ---

void WeaponSlotTab::Fields(FieldList& fields) {
    fields.Add("MainWeapon", MainWeapon).Add("SelectedFx", SelectedFx).Add("Controller", Controller);
}

void WeaponSlotTab::OnPointerDown(const PointerEvent&) {
    Controller->Tab(MainWeapon);
}

void HoverToTab::OnPointerEnter(const PointerEvent&) {
    Controller->Tab(MainHand);
}

void TabManager::Fields(FieldList& fields) {
    fields.Add("HoverIndexer", HoverIndexer).Add("Main", Main).Add("Sub", Sub);
}

void TabManager::Refresh() const {
    Main->SelectedFx->SetIsPlaying(MainWeapon());
    Sub->SelectedFx->SetIsPlaying(!MainWeapon());
}

// --- The page ---

void WeaponListController::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("TabManager", TabManager).Add("Root", Root).Add("WeaponCells", WeaponCells);
    fields.Add("CurrentMain", CurrentMain).Add("CurrentSub", CurrentSub).Add("Name", Name);
    fields.Add("Description", Description).Add("AbandonButton", AbandonButton);
    fields.Add("AbandonConfirm", AbandonConfirm).Add("AbandonIcon", AbandonIcon);
    fields.Method("Abandon", &WeaponListController::Abandon);
}

MutableWeaponList& WeaponListController::List(bool mainHand) {
    return Game().GetWeaponList(mainHand);
}

void WeaponListController::Tab(bool mainHand) {
    // The page must be open before Refresh, which marks a hand's cell only while the page is
    // showing.
    Root->SetActive(true);
    TabManager->SetMainWeapon(mainHand);
    Refresh();
}

void WeaponListController::Click(int index) {
    Root->SetActive(true);
    Hover(index);
}

void WeaponListController::Hover(int index) {
    // The cell of a held weapon has index -1, which leaves the choice as it is.
    if (index >= 0) {
        SetIndex(index);
        Refresh();
    }
}

void WeaponListController::Refresh() {
    const bool isMain = TabManager->MainWeapon();
    const MutableWeaponList& list = List(isMain);
    const RuntimeWeapon* main = SlotOf(List(true), List(true).CurrentEquip);
    const RuntimeWeapon* sub = SlotOf(List(false), List(false).CurrentEquip);
    CurrentMain->Selected = isMain && Showing();
    CurrentMain->Refresh(main);
    CurrentSub->Selected = !isMain && Showing() && !IsTwoHanded(main);
    // A weapon for both hands appears in both cells, although only the main list holds it.
    CurrentSub->Refresh(IsTwoHanded(main) ? main : sub);
    RefreshCells(list);

    const RuntimeWeapon* chosen = SlotOf(list, Index());
    ShowTranslated(*Name, chosen ? chosen->ItemData()->Name().Text() : kEmpty);
    ShowTranslated(*Description, chosen ? chosen->ItemData()->DescriptionText() : kEmpty);
    // The texts above describe the weapon under the index, but the button concerns the one in the
    // hand of the open tab.
    const RuntimeWeapon* current = isMain ? main : sub;
    AbandonButton->SetActive(current);
    if (current) {
        AbandonIcon->Look = current->Data()->Icon();
    }
    TabManager->Refresh();
}

void WeaponListController::RefreshCells(const MutableWeaponList& list) const {
    for (int i = 0; const Ref<WeaponCell>& cell : WeaponCells) {
        const RuntimeWeapon* weapon = SlotOf(list, i);
        cell->Index = i;
        cell->Selected = i == Index();
        // After Abandon, CurrentEquip still names the emptied slot, so the weapon is tested too.
        cell->Equiped = weapon && i == list.CurrentEquip;
        cell->Refresh(weapon);
        ++i;
    }
}

// Puts the chosen weapon into the hand whose tab is open. If the weapon in the main hand needs both hands,
// the weapon of the other tab is put away.
void WeaponListController::Apply() {
    const bool isMain = TabManager->MainWeapon();
    if (isMain) {
        List(true).CurrentEquip = Index();
    }
    // The main hand is set before this test and the sub hand after it. On the main tab, choosing a
    // two-handed weapon in slot 3 gives main 3 and sub -1. On the sub tab, choosing slot 2 while
    // the hero holds a two-handed weapon gives main -1 and sub 2.
    if (IsTwoHanded(SlotOf(List(true), List(true).CurrentEquip))) {
        List(!isMain).CurrentEquip = -1;
    }
    if (!isMain) {
        List(false).CurrentEquip = Index();
    }
    Refresh();
}

void WeaponListController::Abandon() {
    MutableWeaponList& list = List(TabManager->MainWeapon());
    if (SlotOf(list, list.CurrentEquip)) {
        // The slot is emptied and not erased, so that the weapons behind it keep their slots.
        list.Weapons[list.CurrentEquip] = {};
    }
    Refresh();
    AbandonConfirm->SetActive(false);
}

}  // namespace redev::quastel::WeaponEquipment
