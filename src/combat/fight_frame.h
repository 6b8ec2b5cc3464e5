#pragma once

namespace redev::quastel {

// The steps in which a fight is updated in each frame. A step runs for all components before the next step
// begins. A component chooses its step by its `kOrder`. Components without a `kOrder` are updated after all
// steps.
struct FightFrame {
    enum : int {
        Attacks = -40,  // attackers find their targets, and send one hit to each
        Dodges = -30,   // dodges may still cancel the delayed hits
        Hits = -20,     // delayed hits are applied
        Wounds = -10,   // defenders update stuns, pushes, poison, and death
    };
};

}  // namespace redev::quastel
