#include "bullets/ground_cells.h"

#include <algorithm>

#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace pellorin {

bool GroundCells::Look(Cell& cell, int x, int y) {
    _found.clear();
    host::OverlapPoint(Vec2(static_cast<float>(x), static_cast<float>(y)) * GridSize, _found,
                       {.Layers = 1, .Triggers = false});
    const bool ground = std::ranges::any_of(_found, [](const host::Collider* collider) {
        const auto* platform = collider->Owner().Get<host::OneWayPlatform>();
        return !platform || !platform->OneWay;
    });
    cell = {static_cast<int16_t>(x), static_cast<int16_t>(y), _step, ground};
    return ground;
}

}  // namespace pellorin
