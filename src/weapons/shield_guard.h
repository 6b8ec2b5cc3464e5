#pragma once

#include "combat/hero_shields.h"
#include "host/animation/clip_graph.h"

namespace redev::quastel {

class HealthBar;

// Controls a shield that has its own health. While the hero holds it up, it takes hits and loses health.
// While it is lowered, it recovers. When the player releases the key, the hero hits with the shield and then
// lowers it.
class ShieldGuard {
public:
    Ref<HeroShield> Shield;
    Ref<HealthBar> Bar;  // shows the health of the shield while it is up
    // In seconds: how long a full shield lasts while the hero holds it up, and how long an empty one needs to
    // recover.
    float FallingTime = 1, RegenrateDuration = 1.5f;
    const Clip *Holding = nullptr, *Punch = nullptr;

    // Called in each frame in which the hero can act. Returns whether an attack with the shield has just
    // begun.
    bool Update(float dt, bool pressing, bool up);
    void Lower();
    bool IsUp() const { return _isUp; }

private:
    void Hold();

    bool _isUp = false;
    float _delayToDisarm = 0;  // seconds until the shield is lowered after an attack
    ClipPlayer _holds, _punches;
};

}  // namespace redev::quastel
