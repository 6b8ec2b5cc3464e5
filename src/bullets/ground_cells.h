#pragma once

#include <array>
#include <cstdint>

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

// Checks for thousands of bullets whether they are inside the ground. The world is divided into a coarse
// grid. A cell is only checked if a bullet is in it, and at most once in each step.
class GroundCells {
public:
    static constexpr Vec2 GridSize{0.2f, 0.3f};

    bool IsGround(Vec2 place) {
        const int x = Floor(place.x / GridSize.x + 0.5f), y = Floor(place.y / GridSize.y + 0.5f);
        Cell& cell = _cells[(x & (kWidth - 1)) + static_cast<size_t>(y & (kHeight - 1)) * kWidth];
        const bool isKnown = cell.Step == _step && cell.X == x && cell.Y == y;
        return isKnown ? cell.Ground : UpdateCell(cell, x, y);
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
    bool UpdateCell(Cell& cell, int x, int y);

    // Number of columns and rows of the grid, which must be powers of two. Places that are farther apart than
    // the grid is wide or high may share a cell. Bullets fly in a smaller area, so this is rare.
    static constexpr int kWidth = 64, kHeight = 32;

    std::array<Cell, static_cast<size_t>(kWidth* kHeight)> _cells;
    uint32_t _step = 1;
};

}  // namespace pellorin
