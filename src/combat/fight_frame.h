#pragma once

namespace redev::quastel {

// A fight's frame. Each step ends for everybody before the next one begins, and all come before whatever has
// no order.
struct FightFrame {
    enum : int {
        Attacks = -40,  // find whom they touch, and send each a hit
        Dodges = -30,   // may still call off what waits
        Hits = -20,     // are worked out, once they have waited
        Wounds = -10,   // are felt: stuns, pushes, poison, death
    };
};

}  // namespace redev::quastel
