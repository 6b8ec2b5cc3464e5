#include "hero/hero_defensive_fx.h"

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "hero/hero_manager.h"

namespace redev::quastel {
namespace {

constexpr float kKnockbackThreshold = 1;  // damage; a weaker hit doesn't throw the hero back
constexpr float kSpeed = 1.3f;            // units per second
constexpr float kSamePlace = 1e-5f;       // units; a nearer attacker counts as being at the hero's own place

}  // namespace

void HeroDefensiveFx::Fields(FieldList& fields) {
    fields.Add("Locomotion", Locomotion).Add("ArrowsToMove", ArrowsToMove);
    fields.Add("hurtStuckCooldown", hurtStuckCooldown).Add("Gestures", Gestures);
}

void HeroDefensiveFx::HitCallback(const AttackFormulaBelt& belt) {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !belt.offensive || belt.Result.Sum() <= kKnockbackThreshold) {
        return;
    }
    BattleManager::Instance().CameraShake("Hit");
    Vec2 away = hero->WorldPosition() - belt.offensive->PositionFrom().XY();
    if (away.Length() < kSamePlace) {
        return;  // attacks by heat and poison come from the hero's own place, so there is no direction
    }
    if (Gestures) {
        Gestures->Flinch(belt.offensive->PositionFrom().XY());
    }
    if (hero->IsWallClimbing) {
        away = {hero->WallInRight ? -1.0f : 1.0f, away.y / away.Length()};
    }
    if (hero->IsGrounded()) {
        away.y = std::abs(away.y);  // never into the ground
    }
    ArrowsToMove->SetEnabled(false);
    Locomotion->SetEnabled(false);
    // Added, because the hero keeps the speed of the platform that carries him.
    const Vec2 ride = hero->Locomotion->GroundVelocity;
    Locomotion->SetVelocity(away.Normalized() * kSpeed + ride);
    hurtCounter = hurtStuckCooldown;
}

void HeroDefensiveFx::Update(float dt) {
    if (hurtCounter <= 0) {
        return;
    }
    hurtCounter -= dt;
    const HeroManager* hero = HeroManager::Instance.Get();
    // If a dash or a roll has begun since the hit, it enables ArrowsToMove itself when it ends.
    if (hurtCounter <= 0 && hero && !hero->IsDashing() && !hero->HeroAnimationDelegate->isRolling()) {
        ArrowsToMove->SetEnabled(true);
    }
}

}  // namespace redev::quastel
