#include "bullets/ground_cells.h"

#include <algorithm>

#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace pellorin {

bool GroundCells::IsGround(Vec2 place) {
    const int x = static_cast<int>(std::floor(place.x / GridSize.x + 0.5f));
    const int y = static_cast<int>(std::floor(place.y / GridSize.y + 0.5f));
    Cell& cell = _cells[(x & (kWidth - 1)) + static_cast<size_t>(y & (kHeight - 1)) * kWidth];
    if (cell.Step != _step || cell.X != x || cell.Y != y) {
        _found.clear();
        host::OverlapPoint(Vec2(static_cast<float>(x), static_cast<float>(y)) * GridSize, _found,
                           {.Layers = 1, .Triggers = false});
        const bool ground = std::ranges::any_of(_found, [](const host::Collider* collider) {
            const auto* platform = collider->Owner().Get<host::OneWayPlatform>();
            return !platform || !platform->OneWay;
        });
        cell = {x, y, _step, ground};
    }
    return cell.Ground;
}

}  // namespace pellorin
