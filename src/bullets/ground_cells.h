#pragma once

#include <array>
#include <cstdint>

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

// Checks for thousands of bullets whether they are in the ground. The world is a coarse grid. A cell is only
// checked when a bullet is there, and at most once in a step.
class GroundCells {
public:
    static constexpr Vec2 GridSize{0.2f, 0.3f};

    bool IsGround(Vec2 place) {
        const int x = Floor(place.x / GridSize.x + 0.5f), y = Floor(place.y / GridSize.y + 0.5f);
        Cell& cell = _cells[(x & (kWidth - 1)) + static_cast<size_t>(y & (kHeight - 1)) * kWidth];
        const bool isKnown = cell.Step == _step && cell.X == x && cell.Y == y;
        return isKnown ? cell.Ground : Look(cell, x, y);
    }
    void NextStep() { ++_step; }

private:
    struct Cell {  // small, so that all cells stay in the processor's cache
        int16_t X = 0, Y = 0;
        uint32_t Step : 31 = 0;
        uint32_t Ground : 1 = false;
    };
    // Faster than std::floor, but only right for numbers that fit into an int.
    static int Floor(float value) {
        const int whole = static_cast<int>(value);
        return whole - (value < static_cast<float>(whole));
    }
    bool Look(Cell& cell, int x, int y);

    // The size of the grid in cells, larger than the field of play. Beyond it the grid repeats: two places
    // that are farther apart may use the same cell.
    static constexpr int kWidth = 64, kHeight = 32;

    std::array<Cell, static_cast<size_t>(kWidth* kHeight)> _cells;
    uint32_t _step = 1;
};

}  // namespace pellorin
