#pragma once

#include "combat/damage_modules.h"
#include "components/gestures.h"
#include "framework/locomotion.h"
#include "hero/walking.h"

namespace redev::quastel {

// Throws the hero back, away from the attacker, when a blow hits him. For a moment he can't walk. This is one
// of the damage modules that process each hit on the hero.
class HeroDefensiveFx : public WatchingDamageModule {
public:
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::ArrowsToMove> ArrowsToMove;
    float hurtStuckCooldown = 0.25f;  // seconds
    Ref<redev::Gestures> Gestures;    // bend the hero's figure at a hit; may be null

    void Fields(FieldList& fields) override;
    void HitCallback(const AttackFormulaBelt& belt) override;
    void Update(float dt) override;

private:
    float hurtCounter = 0;  // seconds until the hero can walk again
};

}  // namespace redev::quastel
