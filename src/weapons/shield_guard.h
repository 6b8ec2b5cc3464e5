#pragma once

#include "combat/hero_shields.h"
#include "host/animation/clip_graph.h"

namespace redev::quastel {

class HealthBar;

// How a shield with points of its own is worked: held up it takes hits and drains, down it recovers. Letting
// its key go strikes with it, and then it comes down.
class ShieldGuard {
public:
    Ref<HeroShield> Shield;
    Ref<HealthBar> Bar;                               // shows what it still holds, while it is up
    float FallingTime = 1, RegenrateDuration = 1.5f;  // seconds from full to empty, held, and back
    const Clip *Holding = nullptr, *Punch = nullptr;

    // Called in each frame in which the hero can act. Returns whether the shield has begun to strike.
    bool Update(float dt, bool pressing, bool up);
    void Lower();
    bool IsUp() const { return _isUp; }

private:
    void Hold();

    bool _isUp = false;
    float _delayToDisarm = 0;  // seconds until it comes down after a blow
    ClipPlayer _holds, _punches;
};

}  // namespace redev::quastel
