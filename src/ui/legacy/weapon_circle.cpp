/*
 * Runs the ring in which the player picks a weapon, and the icons and beams around it.
 * WeaponCircleNavigation turns the mouse or stick into a place for the cursor.
 * WeaponCircleController then copies the weapons of both hands into Datas and chooses the cell
 * near the cursor, and the navigation equips this choice when it is disabled. The flying icons and
 * beams read the controller's state. They rely on Datas and Cells having the same order.
 */
#include "ui/legacy/weapon_circle.h"

#include "engine/input_manager.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "ui/legacy/page_grid.h"
#include "world/hazards.h"

namespace redev::quastel::UI {
namespace {

float Distance(const Object& a, const Object& b) {
    return (a.LocalPosition() - b.LocalPosition()).XY().Length();
}

}  // namespace

// --- The ring ---

void WeaponCircleController::Fields(FieldList& fields) {
    fields.Add("Cells", Cells).Add("CircleLayout", CircleLayout).Add("Cursor", Cursor);
    fields.Add("ChangeSelection", ChangeSelection);
}

// Replaces the entries of the last call, because this is called in each frame and shouldn't allocate memory.
void WeaponCircleController::CollectData() {
    // The inner copy returns the place after the last main weapon, where the sub weapons start.
    // With 3 main and 2 sub slots, they take 0 to 2 and 3 to 4. Empty slots are copied too, so the
    // index of a sub weapon is its slot plus the size of the main list.
    const auto &main = Game().MainWeapons().Weapons, &sub = Game().SubWeapons().Weapons;
    Datas.resize(main.size() + sub.size());
    std::ranges::copy(sub, std::ranges::copy(main, Datas.begin()).out);
}

// The pointer leads into Datas, so don't keep it across a Refresh, which overwrites the entries
// and may move them.
const RuntimeWeapon* WeaponCircleController::Current() const {
    return SelectionIndex >= 0 && SelectionIndex < CountOf(Datas) ? &Datas[SelectionIndex] : nullptr;
}

// Half the distance between two neighbours, so that the areas around evenly placed cells don't
// overlap. If six cells stand 100 from the centre, neighbours are 100 apart and the reach is 50,
// so a cursor in the centre chooses nothing. A single weapon has no neighbour and is chosen
// wherever the cursor is.
float WeaponCircleController::Reach() const {
    const auto& shown = CircleLayout->ActiveChildren;
    return shown.size() > 1 ? Distance(*shown[0], *shown[1]) / 2 : std::numeric_limits<float>::max();
}

void WeaponCircleController::Refresh() {
    CollectData();
    const float reach = Reach();
    SelectionIndex = -1;
    for (int i = 0; const Ref<WeaponEquipment::WeaponCell>& cell : Cells) {
        // The cell of an empty slot is hidden, but `i` still counts it, so that SelectionIndex
        // fits both Cells and Datas.
        const RuntimeWeapon* weapon = i < CountOf(Datas) && Datas[i].Exists() ? &Datas[i] : nullptr;
        cell->Owner().SetActive(weapon);
        if (weapon) {
            const bool isNear = Distance(*Cursor, cell->Owner()) < reach;
            if (isNear) {
                SelectionIndex = i;
            }
            // Must come before Selected is overwritten: the old value tells whether the cursor has
            // just arrived, so the sound doesn't start again in each frame.
            if (isNear && !cell->Selected) {
                ChangeSelection->Play();
            }
            cell->Selected = isNear;
            cell->Equiped = Game().IsEquip(weapon);
            cell->Refresh(weapon);
        }
        ++i;
    }
    CircleLayout->Layout();
}

void WeaponCircleNavigation::Fields(FieldList& fields) {
    fields.Add("WeaponCircleController", WeaponCircleController).Add("Center", Center);
}

void WeaponCircleNavigation::Refresh() {
    const InputManager* keys = QSManager::Instance->InputScenarioDecider->Current.Get();
    if (!keys) {
        return;
    }
    const float radius = WeaponCircleController->CircleLayout->Raidus;
    const Vec2 way = keys->MouseLook ? MousePlace() - Center->Position().XY() : keys->LookingDirection;
    // The mouse gives a distance from Center and the stick a direction, so each has its own
    // threshold. With a radius of 100, a mouse 40 away leaves the cursor in the middle, and one 60
    // away puts it on the ring, at 100. The cursor has to be placed before the controller's
    // Refresh, which measures from it.
    const bool isClear = way.Length() > (keys->MouseLook ? radius * 0.5f : 0.5f);
    WeaponCircleController->Cursor->SetLocalPosition(isClear ? way.Normalized() * radius : Vec2());
    WeaponCircleController->Refresh();
}

// Without a choice, the hero keeps what he holds. Confirm and Cancel both just switch the owner
// off, so both get here through OnDisable.
void WeaponCircleNavigation::Equip() const {
    if (const RuntimeWeapon* chosen = WeaponCircleController->Current()) {
        Game().Equip(*chosen);
    }
}

// --- The ways in ---

void WeaponUICircleOpener::Fields(FieldList& fields) {
    fields.Add("Page", Page).Add("Circle", Circle).Add("UsingCircle", UsingCircle);
    fields.Add("CurrenWeaponButton", CurrenWeaponButton);
}

void WeaponUICircleOpener::Update(float) {
    if (QSManager::Instance->Pause()) {
        return;
    }
    const int held = Game().MainWeapons().ExistingCount() + Game().SubWeapons().ExistingCount();
    for (const Ref<Object>& button : CurrenWeaponButton) {
        button->SetActive(held > 2);
    }
    InputManager* keys = QSManager::Instance->InputScenarioDecider->Current.Get();
    const InputKey* key = held > 2 && keys ? keys->GetKey(InputName::UIEquipment) : nullptr;
    if (key && key->Down()) {
        Step().SetShowing(true);
        FlowManager::Get()->HideOther(Step());
    }
    if (key && key->Up()) {
        FlowManager::Get()->SetCurrent(1);
        Step().SetShowing(false);
    }
}

void WeaponUICircleOpenerForMouse::OnPointerDown(const PointerEvent&) {
    Circle->SetShowing(true);
    FlowManager::Get()->HideOther(*Circle);
}

}  // namespace redev::quastel::UI

namespace redev::quastel {

void UIWeaponCirclerLerper::Fields(FieldList& fields) {
    fields.Add("FromSub", FromSub).Add("WeaponCircleController", WeaponCircleController);
    fields.Add("TransformLerpers", TransformLerpers).Add("ImageColorLerpers", ImageColorLerpers);
}

void UIWeaponCirclerLerper::OnEnable() {
    ShowIcons(false);
    Refresh();
}

void UIWeaponCirclerLerper::ShowIcons(bool shown) const {
    for (const Ref<WeaponEquipment::WeaponCell>& cell : WeaponCircleController->Cells) {
        if (cell) {
            cell->IconImage->SetEnabled(shown);
        }
    }
}

void UIWeaponCirclerLerper::Refresh() const {
    const auto& weapons = WeaponCircleController->Datas;
    // Both lists of lerpers need an entry for each cell. The targets are set anew in each call,
    // because the ring can show or hide its cells while it is open.
    for (size_t i = 0; i < WeaponCircleController->Cells.size(); ++i) {
        const WeaponEquipment::WeaponCell& cell = *WeaponCircleController->Cells[i];
        TransformLerpers[i]->To = cell.Owner();
        ImageColorLerpers[i]->To = cell.IconImage;
        ImageColorLerpers[i]->Owner().SetActive(cell.Owner().ActiveSelf());
        ImageColorLerpers[i]->Tweener->Look = cell.IconImage->Look;
        const auto weapon = i < weapons.size() ? weapons[i].Data() : nullptr;
        if (weapon && !weapon->MainHand) {
            TransformLerpers[i]->From = FromSub;
        }
    }
}

void UIWeaponCirclerLerperOpener::Fields(FieldList& fields) {
    fields.Add("MasterLerper", MasterLerper).Add("WeaponUICircleOpener", WeaponUICircleOpener);
    fields.Add("Duration", Duration);
}

void UIWeaponCirclerLerperOpener::Update(float) {
    const float way = Time().UnscaledDelta / Duration;
    float& progress = MasterLerper->Progress;
    // The limits apply to the old value only, so the progress runs on past both ends, but a change
    // of direction doesn't have to make up for that. With a Duration of 0.2 it grows by 5 per
    // second: after 10 seconds it is about 50, yet closing starts from 2.
    progress = WeaponUICircleOpener->Step().Showing() ? std::max(0.0f, progress) + way
                                                      : std::min(2.0f, progress) - 2 * way;
}

void ImageColorHider::Fields(FieldList& fields) {
    fields.Add("Index", Index).Add("WeaponCircleController", WeaponCircleController);
    fields.Add("ImageColorLerper", ImageColorLerper).Add("ProgressThreshod", ProgressThreshod);
}

void ImageColorHider::Update(float) {
    const auto& weapons = WeaponCircleController->Datas;
    const RuntimeWeapon* weapon = Index < CountOf(weapons) ? &weapons[Index] : nullptr;
    ImageColorLerper->Tweener->SetEnabled(ImageColorLerper->Progress > ProgressThreshod ||
                                          Game().IsEquip(weapon));
}

void WeaponHintLaster::Fields(FieldList& fields) {
    fields.Add("IsMainWeapon", IsMainWeapon).Add("LaserController", LaserController);
    fields.Add("WeaponCircleController", WeaponCircleController);
}

void WeaponHintLaster::Update(float) {
    const UI::WeaponCircleController& ring = *WeaponCircleController;
    int cell = RuntimWeaponExtension::IndexOfEquip(ring.Datas, IsMainWeapon);
    LaserController->Owner().SetActive(cell >= 0);
    if (cell < 0) {
        return;
    }
    const auto chosen = ring.Current() ? ring.Current()->Data() : nullptr;
    // A chosen weapon moves only the beam of its own hand. If the hero holds main weapon 1 and
    // points at sub weapon 4, the main beam stays on cell 1 and the sub beam goes to cell 4.
    if (chosen && chosen->MainHand == IsMainWeapon) {
        cell = ring.SelectionIndex;
    }
    LaserController->End->SetPosition(ring.Cells[cell]->Owner().Position());
}

}  // namespace redev::quastel
