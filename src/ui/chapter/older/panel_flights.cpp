/*
 * Moves pooled icons across a panel from one mark to another. The manager collects the icons below
 * it once, and parks them whenever it is enabled. `Fly` then takes an icon from the pool and gives
 * it a start and a target, and the icon's own `Update` does the rest.
 */
#include "ui/chapter/older/panel_flights.h"

#include <algorithm>

#include "host/base/math.h"

namespace redev::quastel {

void FlyingItem2::Fields(FieldList& fields) {
    fields.Add("Fx", Fx).Add("LerpingSpeed", LerpingSpeed);
}

void FlyingItem2::StartFly(Vec3 localPositionFrom) {
    Owner().SetLocalPosition(localPositionFrom);
    if (Fx) {
        Fx->Play();
    }
}

void FlyingItem2::Update(float) {
    // The share counts per frame, not per second: with 0.8, a distance of 100 shrinks to 20, then
    // 4, then 0.8.
    const float share = std::clamp(LerpingSpeed, 0.0f, 1.0f);
    Owner().SetLocalPosition(host::Lerp(Owner().LocalPosition(), LocalPositionTgarget, share));
}

void FlyingItemManager2::Fields(FieldList& fields) {
    fields.Add("From", From).Add("To", To).Add("Parent", Parent).Add("LerpingSpeed", LerpingSpeed);
}

void FlyingItemManager2::Setup() {
    _poolManager = Owner().Get<PoolMananger>();
    std::vector<FlyingItem2*> below;
    Owner().CollectBelow(below, true);
    _flyingPool.assign(below.begin(), below.end());
    _poolManager->Instances.clear();
    for (const FlyingItem2* item : below) {
        _poolManager->Instances.emplace_back(item->Owner());
    }
}

void FlyingItemManager2::OnEnable() {
    if (!_poolManager) {
        Setup();
    }
    for (const Ref<FlyingItem2>& item : _flyingPool) {
        // The target is reset too, or `Update` would pull the icon back towards its last one.
        item->LocalPositionTgarget = FlyingItem2::kIdlePlace;
        item->Owner().SetLocalPosition(FlyingItem2::kIdlePlace);
    }
}

FlyingItem2* FlyingItemManager2::Fly(Vec3 worldPositonFrom, Vec3 worldPositonTo) {
    From->Owner().SetPosition(worldPositonFrom);
    To->Owner().SetPosition(worldPositonTo);
    return Fly();
}

FlyingItem2* FlyingItemManager2::Fly() {
    // Marks and icon need the same parent, because the marks' local positions are copied to the
    // icon.
    for (const Ref<Rect>& mark : {From, To}) {
        mark->Owner().SetParent(&Parent->Owner());
    }
    FlyingItem2* item = _poolManager->FifoSpawn(_flyingPool);
    if (item) {
        item->Owner().SetParent(&Parent->Owner());
        item->LerpingSpeed = LerpingSpeed;
        item->LocalPositionTgarget = To->Owner().LocalPosition();
        item->StartFly(From->Owner().LocalPosition());
    }
    return item;
}

}  // namespace redev::quastel
