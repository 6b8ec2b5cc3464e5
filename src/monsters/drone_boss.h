#pragma once

namespace pellorin {

// What the parts of the drone boss's fight share.
// PENDING: its platforms and bullets
struct Lab_DroneBossData {
    static inline bool Barrier = false;  // while it is up, nothing hurts or stuns the boss
};

}  // namespace pellorin
