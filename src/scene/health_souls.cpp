/*
 * Moves healing orbs through three phases, which one falling counter selects: drifting,
 * accelerating towards the target, and closing in by a fixed fraction per frame. `Initialize` has
 * to run first, because it makes the objects that `Update` moves. `Generate` claims a slot and
 * sets its start values. An arriving orb ends in `Gain`, which heals the hero, puts the object
 * away and launches the end effect.
 */
#include "scene/health_souls.h"

#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "progress/experience.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr float kMaxBurstSpeed = 3;     // units per second
// Applied per frame and not scaled by `dt`: after 60 frames about 1% of the speed is left.
constexpr float kDrag = 0.93f;          // fraction of the speed that is left after each frame of drifting
constexpr float kPullAcceleration = 2;  // units per second squared
constexpr float kHomingSeconds = 5;
// fraction of the remaining distance that an orb moves in each frame after `kHomingSeconds`
constexpr float kCatchUpFraction = 0.2f;
// Compared with a squared length, so the orb arrives within about 0.32 units.
constexpr float kArrivalDistanceSquared = 0.1f;  // square units

}  // namespace

void HealthSoulManager::Initialize() {
    const AutoAsset& assets = AssetManager::Instance->autoAsset;
    _endFx = Fx::TryCreate(assets.healthPointEndFx.Get(), Fx::kSmallCount);
    for (HealInstance& soul : _instances) {
        // Orbs that are still flying from the stage before are dropped here without healing.
        soul = {};
        if (assets.healthPoint) {
            soul.Root = Copy(*assets.healthPoint);
            soul.Root->SetPosition(BattleArea::OuterSpace());
        }
    }
}

void HealthSoulManager::Generate() {
    HealInstance& soul = _instances[_index];
    _index = (_index + 1) % Size;
    // The slot's old orb pays its point now, or the point would be lost when the slot is
    // overwritten.
    if (soul.Active) {
        Gain(soul, soul.Position);
    }
    const quastel::ExpManager* orbs = quastel::ExpManager::Instance();
    soul.Position = quastel::HeroManager::Instance->WorldPosition();
    soul.Velocity = host::RandomInDisc() * kMaxBurstSpeed;
    soul.DelayCounter = 1 + RandomValue();
    soul.Target = orbs ? orbs->Target : Ref<Object>(quastel::HeroManager::Instance->Owner());
    soul.Active = true;
}

void HealthSoulManager::Update(float dt) {
    for (HealInstance& soul : _instances) {
        if (soul.Active && soul.Root && soul.Target) {
            Update(soul, dt);
        }
    }
}

void HealthSoulManager::Update(HealInstance& soul, float dt) {
    soul.DelayCounter -= dt;
    if (soul.DelayCounter > 0) {
        soul.Velocity = soul.Velocity * kDrag;
        soul.Position += soul.Velocity * dt;
    } else if (soul.DelayCounter >= -kHomingSeconds) {
        // After arrival the position must not be written below, or the object would come back from
        // outer space.
        if (TryEnd(soul)) {
            return;
        }
        const Vec2 way = soul.Target->Position().XY() - soul.Position;
        soul.Velocity += way.Normalized() * (kPullAcceleration * dt);
        soul.Position += soul.Velocity * dt;
    } else {
        // A gap of 1 unit to a still target becomes 0.8, then 0.64, and is below 0.32 after six
        // frames. Acceleration alone could let an orb circle its target.
        soul.Position += (soul.Target->Position().XY() - soul.Position) * kCatchUpFraction;
        soul.Velocity = {};
        if (TryEnd(soul)) {
            return;
        }
    }
    soul.Root->SetLocalPosition(soul.Position);
}

bool HealthSoulManager::TryEnd(HealInstance& soul) {
    const Vec2 target = soul.Target->Position().XY();
    const bool arrives = (target - soul.Position).LengthSquared() < kArrivalDistanceSquared;
    if (arrives) {
        Gain(soul, target);
    }
    return arrives;
}

void HealthSoulManager::Gain(HealInstance& soul, Vec2 place) {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (hero && !hero->IsDead()) {
        ++hero->Health().value;
        hero->Health().clamp();
    }
    soul.Active = false;
    if (soul.Root) {
        soul.Root->SetPosition(BattleArea::OuterSpace());
    }
    if (_endFx) {
        _endFx->Launch(place);
    }
}

void HealthSoulManager::Destroy() {
    _instances = {};
    _endFx = nullptr;
}

}  // namespace pellorin
