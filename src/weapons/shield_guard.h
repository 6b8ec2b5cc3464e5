#pragma once

#include "combat/hero_shields.h"
#include "host/animation/clip_graph.h"

namespace redev::quastel {

class HealthBar;

// Controls a shield that has points of its own. Held up, it takes hits and loses points; lowered, it
// recovers. Releasing the key strikes with the shield, and then lowers it.
class ShieldGuard {
public:
    Ref<HeroShield> Shield;
    Ref<HealthBar> Bar;  // shows the shield's remaining points while it is up
    // Seconds from full to empty while held up, and from empty to full while lowered.
    float FallingTime = 1, RegenrateDuration = 1.5f;
    const Clip *Holding = nullptr, *Punch = nullptr;

    // Called in each frame in which the hero can act. Returns whether the shield has begun to strike.
    bool Update(float dt, bool pressing, bool up);
    void Lower();
    bool IsUp() const { return _isUp; }

private:
    void Hold();

    bool _isUp = false;
    float _delayToDisarm = 0;  // seconds until the shield is lowered after a blow
    ClipPlayer _holds, _punches;
};

}  // namespace redev::quastel
