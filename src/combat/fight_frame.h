#pragma once

namespace redev::quastel {

// The steps of a fight's frame. Each step ends for everybody before the next one begins, and all come before
// components without an order.
struct FightFrame {
    enum : int {
        Attacks = -40,  // find their targets, and send each a hit
        Dodges = -30,   // may still call off hits that wait
        Hits = -20,     // are worked out, once they have waited
        Wounds = -10,   // are felt: stuns, pushes, poison, death
    };
};

}  // namespace redev::quastel
