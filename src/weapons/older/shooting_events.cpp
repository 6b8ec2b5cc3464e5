/*
 * Turns clip events into shots: both event components pass their projectile and Gunpoint to
 * ShootFrom, which does nothing without a shooter. ShootEventRegister puts its own projectile into
 * the hero's event component, replacing the one that was there. ThrwoingProjectile instead gives
 * LinnerShoot its target.
 */
#include "weapons/older/shooting_events.h"

#include "older_bosses/clip_listeners.h"

namespace redev::quastel::arms {
namespace {

void ShootFrom(ShootProjectile* shooter, const Ref<Object>& place) {
    if (shooter) {
        // Must come before Shoot(): events can share one shooter, and the last Gunpoint would
        // still be set.
        shooter->Gunpoint = place;
        shooter->Shoot();
    }
}

}  // namespace

void ShootAnimationEvent::Fields(FieldList& fields) {
    fields.Add("GunshootProjectile", GunshootProjectile).Add("Gunpoint", Gunpoint);
    fields.Method("Shoot", &ShootAnimationEvent::Shoot);
}

void ShootAnimationEvent::Shoot() {
    ShootFrom(GunshootProjectile.Get(), Gunpoint);
}

void ThrowAnimationEvent::Fields(FieldList& fields) {
    fields.Add("shootProjectile", shootProjectile).Add("Gunpoint", Gunpoint);
    fields.Method("Throw", &ThrowAnimationEvent::Throw);
}

void ThrowAnimationEvent::Throw() {
    ShootFrom(shootProjectile.Get(), Gunpoint);
}

void ShootEventRegister::OnEnable() {
    if (auto* event = HeroEvent<ShootAnimationEvent>()) {
        event->GunshootProjectile = ShootProjectile;
    }
}

void ThrwoingProjectile::Fields(FieldList& fields) {
    fields.Add("LinnerShoot", LinnerShoot);
}

void ThrwoingProjectile::OnEnable() {
    // Read once per enabling; without a hero the target becomes null.
    LinnerShoot->TargetTransform = IHero::Instance ? IHero::Instance->LookingTarget() : nullptr;
}

}  // namespace redev::quastel::arms
