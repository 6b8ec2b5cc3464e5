#pragma once

#include "combat/damage_modules.h"
#include "components/gestures.h"
#include "framework/locomotion.h"
#include "hero/walking.h"

namespace redev::quastel {

// When a blow hits the hero, pushes him back, away from the attacker. For a moment he can't walk. This is one
// of the damage modules for hits on the hero.
class HeroDefensiveFx : public WatchingDamageModule {
public:
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::ArrowsToMove> ArrowsToMove;
    float hurtStuckCooldown = 0.25f;  // seconds for which the hero can't walk after a hit
    Ref<redev::Gestures> Gestures;    // they make the hero's figure flinch; may be null

    void Fields(FieldList& fields) override;
    void HitCallback(const AttackFormulaBelt& belt) override;
    void Update(float dt) override;

private:
    float hurtCounter = 0;  // seconds until the hero can walk again
};

}  // namespace redev::quastel
