#pragma once

namespace redev::quastel {

// The order in which a fight is updated in each frame. A step ends for all components before the next step
// begins. Components without an order come after all steps.
struct FightFrame {
    enum : int {
        Attacks = -40,  // attackers find their targets, and send each a hit
        Dodges = -30,   // dodges may still cancel delayed hits
        Hits = -20,     // delayed hits are applied
        Wounds = -10,   // defenders update stuns, pushes, poison, and death
    };
};

}  // namespace redev::quastel
