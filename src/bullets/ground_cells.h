#pragma once

#include <array>
#include <vector>

#include "framework/names.h"
#include "host/physics/collider.h"

namespace pellorin {

// Tells thousands of bullets whether they have flown into the ground. The world is a coarse grid whose cells
// are looked at only where a bullet is, and once a step at most.
class GroundCells {
public:
    static constexpr Vec2 GridSize{0.2f, 0.3f};

    bool IsGround(Vec2 place);  // a plank that one passes from below is none
    void NextStep() { ++_step; }

private:
    struct Cell {
        int X = 0, Y = 0;
        long Step = -1;
        bool Ground = false;
    };
    static constexpr int kWidth = 64, kHeight = 32;  // more than the field of play; then places share a cell

    std::array<Cell, static_cast<size_t>(kWidth* kHeight)> _cells;
    std::vector<host::Collider*> _found;
    long _step = 0;
};

}  // namespace pellorin
