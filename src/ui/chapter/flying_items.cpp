/*
 * Moves icons over the display to show where a picked item goes. NewPick chooses a target and
 * takes an icon from the pool, Show converts the start to screen coordinates, and Update then
 * brings the icon closer in each frame. Arrival isn't measured: the flight lasts until End is
 * called, which hides the icon and tells the listener. The second half does the same within a
 * panel, in the panel's local coordinates and with a separate receiver for End.
 */
#include "ui/chapter/flying_items.h"

#include <algorithm>

#include "framework/hierarchy.h"
#include "host/drawing/camera.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "world/drop_items.h"

namespace redev::quastel {

void FlyingItem::Fields(FieldList& fields) {
    fields.Add("Icon", Icon).Add("Lerping", Lerping);
    fields.Method("End", &FlyingItem::End);
}

void FlyingItem::Show(Vec3 worldPosition, Vec2 target, const Picture* icon) {
    const Camera* camera = Camera::Main();
    if (!camera) {
        return;
    }
    Owner().SetActive(false);  // restarts the animation of the icon
    Owner().SetPosition(camera->WorldToScreen(worldPosition));
    Icon->Look = icon;
    _target = target;
    Owner().SetActive(true);
}

void FlyingItem::Update(float) {
    const Vec2 place = Owner().Position().XY();
    // With `Lerping` at 0.9, a distance of 100 shrinks to 90, then 81. The step doesn't depend on
    // the frame time, so more frames per second make the flight faster. The clamp keeps the icon
    // from overshooting or moving away.
    Owner().SetPosition(_target + (place - _target) * std::clamp(Lerping, 0.0f, 1.0f));
}

void FlyingItem::Fly(const Picture* icon, Vec3 worldPosition, const Rect& target,
                     IFlyingEventListener& listener) {
    constexpr Vec2 kTargetOffset{10, 30};
    _listener = listener;
    Lerping = 0.5f;
    Show(worldPosition, target.Owner().Position().XY() + kTargetOffset, icon);
}

void FlyingItem::End() {
    // Comes before the call of the listener, so that a listener which starts a new flight with
    // this icon doesn't have it hidden again.
    Owner().SetActive(false);
    if (_listener) {
        _listener->End();
    }
}

FlyingItemManager* FlyingItemManager::Instance() {
    return FindOnce<FlyingItemManager>().Get();
}

void FlyingItemManager::Fields(FieldList& fields) {
    FlyingPool.Fields(fields);
    fields.Add("Ingredients", Ingredients).Add("MainWeapons", MainWeapons).Add("SubWeapons", SubWeapons);
}

// Returns the position on the display to which the icon flies. Null for the first two weapons, which go to
// the hero's hands.
const Rect* FlyingItemManager::CellFor(const DropItem& dropItem) const {
    // An item that isn't found among the weapons, or any item while there is no weapon list,
    // counts as an ingredient.
    const WeaponDataList* weapons = WeaponDataList::Instance();
    const std::shared_ptr<WeaponData> weapon = weapons ? weapons->Find(*dropItem.ItemData) : nullptr;
    if (!weapon) {
        return Ingredients.Get();
    }
    constexpr int kHands = 2;
    const int count = RuntimWeaponExtension::ValidCount(QSManager::Instance->UserData.AllWeapons());
    // With a count of 2 the result is null. With 3, `MainHand` decides between the two weapon
    // positions.
    return count <= kHands ? nullptr : weapon->MainHand ? MainWeapons.Get() : SubWeapons.Get();
}

void FlyingItemManager::NewPick(const DropItem& dropItem) {
    // CellFor dereferences `ItemData`, so this must be checked first. The icon is spawned only if
    // there is a target, because a spawn can end another flight early.
    const Rect* cell = dropItem.ItemData ? CellFor(dropItem) : nullptr;
    FlyingItem* icon = cell ? FlyingPool.Spawn() : nullptr;
    if (icon) {
        icon->Show(dropItem.Owner().Position(), cell->Owner().Position().XY(), dropItem.ItemData->Sprite);
    }
}

// --- Within a panel ---

void FlyUIItemAnimationEventReciever::Fields(FieldList& fields) {
    fields.Add("Listener", Listener).Method("End", &FlyUIItemAnimationEventReciever::End);
}

void FlyUIItemAnimationEventReciever::End() {
    if (Listener) {
        Listener->End();
    }
}

void FlyUIItem::Fields(FieldList& fields) {
    fields.Add("Reciever", Receiver).Add("Lerping", Lerping);
}

void FlyUIItem::Fly(Vec2 from0to1, Vec2 to0to1, Rect& parent, IFlyingEventListener& listener) {
    if (Receiver) {
        Receiver->Listener = listener;
    }
    // Example: in a panel of 400 by 200 whose inner area starts at (-200, -100), the share (0.5,
    // 0.5) gives (0, 0).
    const auto placeOf = [&parent](Vec2 share) { return parent.Inner().min + parent.Size() * share; };
    // The parent must be set before the position, which is relative to it.
    Owner().SetParent(&parent.Owner(), false);
    Owner().SetLocalRotation({});
    Owner().SetLocalScale({1, 1, 1});
    Owner().Get<Rect>()->SetPivot({0, 0});
    Owner().SetLocalPosition(placeOf(from0to1));
    _target = placeOf(to0to1);
}

void FlyUIItem::Update(float) {
    const Vec2 place = Owner().LocalPosition().XY();
    Owner().SetLocalPosition(_target + (place - _target) * std::clamp(Lerping, 0.0f, 1.0f));
}

void CookBookFlyingItem::Fly(const Picture* icon, Vec2 from0to1, Vec2 to0to1, Rect& parent,
                             IFlyingEventListener& listener) {
    constexpr float kSlowLerping = 0.8f;
    // Replaces the icon's own value at each flight: a distance of 100 shrinks to 80, then 64,
    // instead of 50, then 25 with the default.
    FlyUIItem->Lerping = kSlowLerping;
    FlyUIItem->Fly(from0to1, to0to1, parent, listener);
    Icon->Look = icon;
}

}  // namespace redev::quastel
