#pragma once

#include "combat/damage_modules.h"
#include "components/gestures.h"
#include "framework/locomotion.h"
#include "hero/walking.h"

namespace redev::quastel {

// A blow throws the hero back, away from the attacker, and for a moment he can't walk. One of the modules
// that each hit on the hero passes.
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
