/*
 * Tests the centre of a grid cell against the ground and stamps the answer with the current step,
 * by which IsGround recognises it.
 */
#include "bullets/ground_cells.h"

#include "monsters/targets.h"

namespace pellorin {

bool GroundCells::UpdateCell(Cell& cell, int x, int y) {
    const bool ground = IsInGround(Vec2(static_cast<float>(x), static_cast<float>(y)) * GridSize);
    cell = {static_cast<int16_t>(x), static_cast<int16_t>(y), _step, ground};
    return ground;
}

}  // namespace pellorin
