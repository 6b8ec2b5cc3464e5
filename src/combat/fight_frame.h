#pragma once

namespace redev::quastel {

// The steps of a fight's frame. Each step ends for everybody before the next one begins, and all come before
// components without an order.
struct FightFrame {
    enum : int {
        Attacks = -40,  // attackers find their targets, and send each a hit
        Dodges = -30,   // dodges may still cancel delayed hits
        Hits = -20,     // delayed hits are applied
        Wounds = -10,   // defenders update stuns, pushes, poison, and death
    };
};

}  // namespace redev::quastel
