#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/pools.h"
#include "host/ui/graphics.h"

// Icons that fly on a panel, to a slot or a hand. They also move while the game is paused.
namespace redev::quastel {

// One of these icons. In each frame it moves by a fraction of the remaining distance.
class FlyingItem2 : public Component, public ISpawnee {
public:
    static constexpr Vec3 kIdlePlace{10000, 10000, 0};

    Ref<FxManager> Fx;  // played at the start of the flight
    Vec3 LocalPositionTgarget = kIdlePlace;
    float LerpingSpeed = 0.8f;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Spawning() override {}
    void StartFly(Vec3 localPositionFrom);
    Image& Icon() const { return *Owner().GetBelow<Image>(true); }
};

// Lets the icons fly. They are used in turn: if there are too many, the oldest flight ends.
class FlyingItemManager2 : public Component {
public:
    Ref<Rect> From, To;  // the start and the end of the flight
    Ref<Rect> Parent;    // parent of the icons while they fly
    float LerpingSpeed = 0.8f;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    // Starts a flight. The caller sets the image of the returned icon. Returns null if there are no icons.
    FlyingItem2* Fly();
    FlyingItem2* Fly(Vec3 worldPositonFrom, Vec3 worldPositonTo);

private:
    void Setup();

    std::vector<Ref<FlyingItem2>> _flyingPool;
    Ref<PoolMananger> _poolManager;
};

}  // namespace redev::quastel
