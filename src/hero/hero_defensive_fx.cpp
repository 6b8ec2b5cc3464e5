#include "hero/hero_defensive_fx.h"

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "hero/hero_manager.h"

namespace redev::quastel {
namespace {

// if a hit does less damage than this, it doesn't push the hero back
constexpr float kKnockbackThreshold = 1;
constexpr float kSpeed = 1.3f;  // speed at which a hit pushes the hero back, in units per second
// In units. An attack from a point that is nearer than this has no direction, so it doesn't push the hero.
constexpr float kSamePlace = 1e-5f;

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
        return;  // heat and poison attack from the hero's own place, so they have no direction
    }
    if (Gestures) {
        Gestures->Flinch(belt.offensive->PositionFrom().XY());
    }
    if (hero->IsWallClimbing) {
        away = {hero->WallInRight ? -1.0f : 1.0f, away.y / away.Length()};
    }
    if (hero->IsGrounded()) {
        away.y = std::abs(away.y);  // never push the hero into the ground
    }
    ArrowsToMove->SetEnabled(false);
    Locomotion->SetEnabled(false);
    // The hero is pushed away from the attacker, but still moves with the platform on which he stands.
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
    // Lets the player move the hero again. If the hero is in a dash or a roll, this move enables ArrowsToMove
    // when it ends.
    if (hurtCounter <= 0 && hero && !hero->IsDashing() && !hero->HeroAnimationDelegate->isRolling()) {
        ArrowsToMove->SetEnabled(true);
    }
}

}  // namespace redev::quastel
