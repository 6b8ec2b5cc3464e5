#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/pools.h"
#include "host/ui/graphics.h"

// Icons that fly from one place of a panel to another, also while time stands still: onto a slot, into a
// hand.
namespace redev::quastel {

// One of these icons. It covers a fraction of the remaining way in each frame.
class FlyingItem2 : public Component, public ISpawnee {
public:
    static constexpr Vec3 kIdlePlace{10000, 10000, 0};

    Ref<FxManager> Fx;  // plays when the flight begins
    Vec3 LocalPositionTgarget = kIdlePlace;
    float LerpingSpeed = 0.8f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Spawning() override {}
    void StartFly(Vec3 localPositionFrom);
    Image& Icon() const { return *Owner().GetBelow<Image>(true); }
};

// Sends the icons out in turn: if too many fly, the oldest flight ends.
class FlyingItemManager2 : public Component {
public:
    Ref<Rect> From, To;  // mark where the flight begins and ends
    Ref<Rect> Parent;    // the icons' parent while they fly
    float LerpingSpeed = 0.8f;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    // The caller sets the icon's image. Returns null if there are no icons.
    FlyingItem2* Fly();
    FlyingItem2* Fly(Vec3 worldPositonFrom, Vec3 worldPositonTo);

private:
    void Setup();

    std::vector<Ref<FlyingItem2>> _flyingPool;
    Ref<PoolMananger> _poolManager;
};

}  // namespace redev::quastel
