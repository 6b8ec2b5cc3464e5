#pragma once

#include <unordered_map>
#include <vector>

#include "components/fx.h"
#include "framework/game_side.h"
#include "framework/pools.h"
#include "host/physics/physics.h"

// Water consists of colliders that have their own layer. Bodies that can swim check whether they are in
// water. In each stage there is one manager that shows splashes and bubbles.
namespace redev::quastel {

// Checks whether a body is in water. The owner of this object must call `UpdateWith`.
class WaterChecker {
public:
    Ref<Fx> FxWater;  // plays at the place where the body enters the water

    void Initialize();
    void UpdateWith(Body& body, const Collider& movingCollider);
    bool InWater() const { return _inWater; }

    // Returns the water that the body touches, or null. If the body has just entered the water, it loses half
    // of its speed, and `point` becomes the place at the surface. Otherwise `point` becomes the origin.
    static Collider* Check(bool inWaterBefore, Vec2& point, Body& body, const Collider& movingCollider);
    static Collider* Check(Vec2 point);
    // Returns whether the point is in the water that the last check has found. That check may have been for
    // another body.
    static bool IsInWater(Vec2 point);

private:
    bool _inWater = false;
    bool _inited = false;
};

class WaterCheckerManager : public Component {
public:
    ComponentsPool<Fx> FxWaterSplash;
    Ref<Particles> Particle, ParticleSmall;  // splashes: the first for a fast body, the second for a slow one
    Ref<Particles> BubbleUnderWaterDash;
    Ref<Object> WaterLevelTemplate;

    void Fields(FieldList& fields) override;
    void Start() override { _instance = *this; }

    // These four functions do nothing if the stage has no manager. UpdateWith stores in which water a body
    // is, and shows a splash when the body enters or leaves the water.
    static void UpdateWith(Ref<Collider>& currentWater, Body& body, const Collider& movingCollider);
    static void Splash(Vec2 worldPosition);
    static void BubbleDash(Vec2 position, Vec2 direction);
    static void BreathBubble(Vec2 position, int count);

    // Returns the object that marks the surface of this water.
    Object& WaterLevel(Collider& water);

private:
    void SplashAt(Collider& water, Vec2 origin, Body& body);

    static inline Ref<WaterCheckerManager> _instance;
    std::unordered_map<Ref<Collider>, Ref<Object>> _waterLevels;
    std::unordered_map<Ref<Body>, double> _lastSplash;  // game time of the last splash of each body
};

// For a body that can swim. In water it falls more slowly, loses speed, and makes bubbles.
class WaterChekerComponent : public Component, public IWaterChecker {
public:
    redev::quastel::WaterChecker WaterChecker;
    Ref<Body> Rigidbody;
    Ref<Collider> MovingCollider;
    Ref<Collider> TheWater;  // the water in which the body is
    Ref<Object> BreathPosition;
    float GravityScale = 1;  // used while the body is in the air

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    bool InWater() const override { return WaterChecker.InWater(); }
    void SetGravityScale(float scale) override { GravityScale = scale; }
    const Collider* Water() const override { return TheWater.Get(); }

private:
    bool _lastInwater = false;
    float _waterBreathBubble = 0;  // seconds until the next bubble
};

}  // namespace redev::quastel
