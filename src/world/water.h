#pragma once

#include <unordered_map>
#include <vector>

#include "components/fx.h"
#include "framework/game_side.h"
#include "framework/pools.h"
#include "host/physics/physics.h"

// Water consists of colliders on a layer of its own. Bodies that swim check whether they are in it; one
// manager in each stage shows splashes and bubbles.
namespace redev::quastel {

// Checks whether one body is in water. The checker's owner calls `UpdateWith`.
class WaterChecker {
public:
    Ref<Fx> FxWater;  // at the place where the body goes in

    void Initialize();
    void UpdateWith(Body& body, const Collider& movingCollider);
    bool InWater() const { return _inWater; }

    // Returns the water that the body touches, or null. A body that has just come in loses half its speed,
    // and `point` is then its place at the surface, otherwise the origin.
    static Collider* Check(bool inWaterBefore, Vec2& point, Body& body, const Collider& movingCollider);
    static Collider* Check(Vec2 point);
    // Returns whether the point is in the water that the last check found, even if that check was for another
    // body.
    static bool IsInWater(Vec2 point);

private:
    bool _inWater = false;
    bool _inited = false;
};

class WaterCheckerManager : public Component {
public:
    ComponentsPool<Fx> FxWaterSplash;
    Ref<Particles> Particle, ParticleSmall;  // a splash of a fast and of a slow body
    Ref<Particles> BubbleUnderWaterDash;
    Ref<Object> WaterLevelTemplate;

    void Fields(FieldList& fields) override;
    void Start() override { _instance = *this; }

    // Keeps track of the water that a body swims in, and shows a splash when it falls in or comes out. These
    // four functions do nothing in a stage without a manager.
    static void UpdateWith(Ref<Collider>& currentWater, Body& body, const Collider& movingCollider);
    static void Splash(Vec2 worldPosition);
    static void BubbleDash(Vec2 position, Vec2 direction);
    static void BreathBubble(Vec2 position, int count);

    // Returns the marker at a water's surface.
    Object& WaterLevel(Collider& water);

private:
    void SplashAt(Collider& water, Vec2 origin, Body& body);

    static inline Ref<WaterCheckerManager> _instance;
    std::unordered_map<Ref<Collider>, Ref<Object>> _waterLevels;
    std::unordered_map<Ref<Body>, double> _lastSplash;  // the game time of each body's last splash
};

// For a body that swims: in water it falls more slowly, is braked, and breathes bubbles.
class WaterChekerComponent : public Component, public IWaterChecker {
public:
    redev::quastel::WaterChecker WaterChecker;
    Ref<Body> Rigidbody;
    Ref<Collider> MovingCollider;
    Ref<Collider> TheWater;  // the water that the body swims in
    Ref<Object> BreathPosition;
    float GravityScale = 1;  // in the air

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
