/*
 * Finds out by overlap queries whether bodies and points are in water, and shows the splashes and
 * bubbles. `WaterChekerComponent` asks twice in each physics step: its own checker gives the yes
 * or no for gravity and drag, then the stage's manager tracks which collider the body is in and
 * decides on splashes. Both use `Check`, which also writes the shared `lastFound`. The manager's
 * static functions work through `_instance`, so they have an effect only after its `Start`.
 */
#include "world/water.h"

#include <algorithm>

#include "framework/layers.h"
#include "host/base/random.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"

namespace redev::quastel {
namespace {

constexpr double kSplashInterval = 0.5;  // seconds until the same body can make another splash
constexpr float kWaterDrag = 7;
// In units. A body that was in the water still counts as in it until it is farther away than this.
constexpr float kTouchDistance = 0.02f;

Ref<Collider> lastFound;  // the water that the last call of Check has found, or null; for IsInWater

}  // namespace

// --- One body ---

void WaterChecker::Initialize() {
    _inited = true;
    if (FxWater) {
        // Detached from the body, so that the effect stays at the place of entry and doesn't
        // travel along.
        FxWater->Unparent();
    }
}

void WaterChecker::UpdateWith(Body& body, const Collider& movingCollider) {
    if (!_inited) {
        Initialize();
    }
    Vec2 point;
    bool inWater = Check(_inWater, point, body, movingCollider) != nullptr;
    if (inWater && !_inWater && FxWater) {
        FxWater->Launch(point);
    }
    _inWater = inWater;
}

Collider* WaterChecker::Check(bool inWaterBefore, Vec2& point, Body& body, const Collider& movingCollider) {
    // Static, so that its memory is reused at each physics step. It must be emptied first, and two
    // threads must not call this at once.
    static std::vector<Collider*> found;
    found.clear();
    Overlap(movingCollider, found, WaterFilter);
    lastFound = found.empty() ? nullptr : found.front();
    point = {};
    if (lastFound && !inWaterBefore) {
        // The place is above or below the body's centre, at the top of the water: a body at x 3 in
        // water that ends at y 5 gives (3, 5), however deep it is.
        point = {movingCollider.Bounds().Center().x, lastFound->Bounds().max.y};
        body.SetVelocity(body.Velocity() * 0.5f);
    }
    return lastFound.Get();
}

Collider* WaterChecker::Check(Vec2 point) {
    static std::vector<Collider*> found;
    found.clear();
    OverlapPoint(point, found, WaterFilter);
    // This replaces the result of the last body check too, so a query for a bubble changes what
    // `IsInWater` answers.
    lastFound = found.empty() ? nullptr : found.front();
    return lastFound.Get();
}

bool WaterChecker::IsInWater(Vec2 point) {
    return lastFound && lastFound->Bounds().Contains(point);
}

// --- The stage's water ---

void WaterCheckerManager::Fields(FieldList& fields) {
    fields.Add("FxWaterSplash", FxWaterSplash).Add("Particle", Particle).Add("ParticleSmall", ParticleSmall);
    fields.Add("BubbleUnderWaterDash", BubbleUnderWaterDash).Add("WaterLevelTemplate", WaterLevelTemplate);
}

void WaterCheckerManager::UpdateWith(Ref<Collider>& currentWater, Body& body,
                                     const Collider& movingCollider) {
    WaterCheckerManager* manager = _instance.Get();
    if (!manager) {
        return;
    }
    const bool swam = currentWater.Get() != nullptr;
    // A body that bobs at the surface would otherwise leave and enter again and again. With a gap
    // of 0.01 it keeps its water, and the query below is skipped.
    if (swam && Distance(*currentWater, movingCollider) <= kTouchDistance) {
        return;
    }
    Vec2 point;
    Collider* water = WaterChecker::Check(swam, point, body, movingCollider);
    // If a body is already in the water when the stage begins, there is no splash. A lake consists of several
    // boxes. If a body swims from one box to the next, there is no splash either.
    const bool isKnown = !manager->_lastSplash.try_emplace(body, 0).second;
    // The `try_emplace` above adds a body when it first gets here, so `isKnown` is false just that
    // once. If `water` is null here, `swam` is true, so `currentWater` still holds the water that
    // the body has left. That is why it is overwritten only afterwards.
    if (isKnown && swam != (water != nullptr)) {
        manager->SplashAt(water ? *water : *currentWater, movingCollider.Bounds().Center(), body);
    }
    currentWater = water;
}

void WaterCheckerManager::SplashAt(Collider& water, Vec2 origin, Body& body) {
    constexpr float kStrengthPerSpeed = 0.2f, kBigSplashStrength = 0.5f;
    double& last = _lastSplash[body];
    // A body that has made no splash yet has the time 0, so nothing splashes in the first half
    // second of game time either.
    if (Time().Now - last < kSplashInterval) {
        return;
    }
    last = Time().Now;
    Vec3 place{origin.x, WaterLevel(water).Position().y, 0};
    PlayOnce(body.Velocity().y > 0 ? "event:/Water/SplashOut" : "event:/Water/SplashIn", place.XY());
    // The full range is reached between speeds 1 and 5. A vertical speed of 4 gives 0.8 and the
    // big splash, and a speed of 2 gives 0.4 and the small one.
    float strength = std::clamp(std::abs(body.Velocity().y * kStrengthPerSpeed), 0.2f, 1.0f);
    if (Particles* drops = (strength > kBigSplashStrength ? Particle : ParticleSmall).Get()) {
        drops->Owner().SetPosition(place);
        drops->Play();
    }
    if (Fx* splash = FxWaterSplash.Spawn()) {
        splash->Launch(place);
        splash->Owner().SetLocalScale({1, strength, 0});
    }
}

void WaterCheckerManager::Splash(Vec2 worldPosition) {
    if (!_instance) {
        return;
    }
    if (Fx* splash = _instance->FxWaterSplash.Spawn()) {
        splash->Launch(worldPosition);
    }
    // The bubbles go downwards, at an angle between -135 and -45 degrees. Outside of water this
    // call does nothing.
    BubbleDash(worldPosition, {RandomRange(-1.0f, 1.0f), -1});
}

void WaterCheckerManager::BubbleDash(Vec2 position, Vec2 direction) {
    Collider* water = _instance ? WaterChecker::Check(position) : nullptr;
    if (!water) {
        return;
    }
    Particles& bubbles = *_instance->BubbleUnderWaterDash;
    bubbles.Owner().SetPosition(position);
    bubbles.Owner().SetAngles({0, 0, std::atan2(direction.y, direction.x) * kRadToDeg});
    // One particle object serves all waters of the stage, so its ceiling must be set again at each
    // call.
    bubbles.Ceiling = _instance->WaterLevel(*water).Position().y;
    bubbles.Play();
}

void WaterCheckerManager::BreathBubble(Vec2 position, int count) {
    Collider* water = _instance ? WaterChecker::Check(position) : nullptr;
    if (!water) {
        return;
    }
    Particles& bubbles = *_instance->BubbleUnderWaterDash;
    bubbles.Owner().SetPosition(position);
    bubbles.Ceiling = _instance->WaterLevel(*water).Position().y;
    bubbles.Emit(count);
}

Object& WaterCheckerManager::WaterLevel(Collider& water) {
    Ref<Object>& marker = _waterLevels[water];
    // Made at the first request for this water, and again if the marker has been destroyed. Its
    // height is copied from the collider just once, and from then on splashes and bubbles follow
    // the marker.
    if (!marker) {
        marker = WaterLevelTemplate ? Copy(*WaterLevelTemplate) : CreateObject("WaterLevel");
        Vec3 place = marker->Position();
        marker->SetPosition({place.x, water.Bounds().max.y, place.z});
    }
    return *marker;
}

// --- Bodies that swim ---

void WaterChekerComponent::Fields(FieldList& fields) {
    fields.Add("FxWater", WaterChecker.FxWater)
        .Add("Rigidbody", Rigidbody)
        .Add("MovingCollider", MovingCollider);
    fields.Add("BreathPosition", BreathPosition).Add("GravityScale", GravityScale);
}

void WaterChekerComponent::FixedUpdate(float dt) {
    WaterChecker.UpdateWith(*Rigidbody, *MovingCollider);
    bool in = WaterChecker.InWater();
    WaterCheckerManager::UpdateWith(TheWater, *Rigidbody, *MovingCollider);
    Rigidbody->GravityScale = GravityScale * (in ? 0.5f : 1.0f);
    Rigidbody->Drag = in ? kWaterDrag : 0;
    if (in && !_lastInwater) {
        // On entry both checks above have already halved the speed if the stage has a manager, so
        // a speed of 8 leaves this step as 1.
        Rigidbody->SetVelocity(Rigidbody->Velocity() * 0.5f);
    }
    _lastInwater = in;
    _waterBreathBubble -= dt;
    if (_waterBreathBubble <= 0) {
        // The mean pause is one second. The timer also runs in the air, where `BreathBubble` finds
        // no water and shows nothing.
        _waterBreathBubble = RandomRange(0.0f, 2.0f);
        if (BreathPosition) {
            WaterCheckerManager::BreathBubble(BreathPosition->Position().XY(), 1);
        }
    }
}

}  // namespace redev::quastel
