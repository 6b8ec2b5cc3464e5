#include "world/lift.h"

#include <cmath>

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "world/drop_items.h"

namespace pellorin {
namespace {

constexpr float kHeroFeetDepth = 0.22f;
constexpr float kHeroHalfWidth = 0.12f;
// units per second; the lift moves the hero away from its edge with this speed
constexpr float kStepInSpeed = 0.8f;
constexpr float kGatherRadius = 3;  // units from the hero; dropped items within this distance fly to him
constexpr float kDropSpeed = 5;     // units per second with which dropped items fly to the hero

}  // namespace

void Lift::Start() {
    _body = Owner().Get<Body>();
    _below = Owner().Position().y;
    _alone = kWaitTime;
}

bool Lift::HoldsHero(float reach) const {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || hero->IsDead()) {
        return false;
    }
    const Vec2 feet = hero->WorldPosition() - Vec2{0, kHeroFeetDepth} - Owner().Position().XY();
    // On its way back, the lift ignores a hero below its floor, so that it comes down to him. A hero who
    // steps on from above stops it.
    const bool comesBack = _alone >= kWaitTime && Owner().Position().y > _below;
    return std::abs(feet.x) < reach && feet.y < Floor.y && feet.y > (comesBack ? 0 : -Floor.y);
}

void Lift::GatherDrops() {
    const auto& drops = redev::quastel::BattleManager::Instance().PoolDropItem;
    if (!drops) {
        return;  // no item was dropped yet
    }
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    for (const auto& drop : drops->Instances) {
        const Vec2 way = hero - drop->Owner().Position().XY();
        if (drop->Availible && !drop->Picked && way.Length() < kGatherRadius) {
            drop->RigidBody2D->SetVelocity(way.Normalized() * kDropSpeed);
        }
    }
}

// Moves the hero away from the edge, because he would slip off when the floor rises.
void Lift::TakeHeroIn(float step) const {
    constexpr float kMaxStandingSpeed = 0.1f;  // units per second; a hero who walks past isn't moved
    HeroManager& hero = *HeroManager::Instance;
    const Vec2 place = hero.WorldPosition();
    if (std::abs(hero.Velocity().x) < kMaxStandingSpeed) {
        hero.SetWorldPosition({host::MoveTowards(place.x, Owner().Position().x, step), place.y});
    }
}

void Lift::FixedUpdate(float dt) {
    if (!_known && HeroManager::Instance) {
        _known = true;
        HeroManager::Instance->StickyGrounds_Add(*Owner().GetBelow<Collider>());
    }
    const bool carries = HoldsHero(Floor.x), isOnEnd = !carries && HoldsHero(Floor.x + kHeroHalfWidth);
    _alone = carries || isOnEnd ? 0 : _alone + dt;
    if (carries) {
        GatherDrops();
    }
    const float height = Owner().Position().y - _below;
    if (isOnEnd && height < Rise) {
        TakeHeroIn(kStepInSpeed * dt);
    }
    float speed = 0;
    if (carries && height < Rise) {
        speed = kSpeed;
    } else if (_alone >= kWaitTime && height > 0) {
        speed = -std::min(kReturnSpeed, height / dt);
    }
    _body->SetVelocity({0, speed});
    Owner().Find(kMotor)->SetActive(speed != 0);
}

}  // namespace pellorin
