/*
 * Moves a circular figure one axis at a time: sideways, then up or down, then in depth without a
 * collision test. A diagonal move into a wall thus still keeps its vertical part.
 */
#include "components/character_controller.h"

#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace redev {
namespace {

constexpr float kContactGap = 0.03f;  // gap that stays between the figure and what stops it, in units

uint32_t LayersMetBy(int layer) {
    uint32_t layers = 0;
    for (int other = 0; other < kLayers; ++other) {
        layers |= DoLayersMeet(layer, other) ? 1u << other : 0;
    }
    return layers;
}

}  // namespace

void CharacterController::Fields(FieldList& fields) {
    fields.Add("radius", radius);
}

CharacterController::Touching CharacterController::Move(Vec3 way) {
    Vec3 before = Position();
    _touching = {};
    _touching.Sides = Slide({way.x, 0});
    bool stopped = Slide({0, way.y});
    // A move without a downward part never counts as grounded, so callers must include some
    // downward motion each time to detect the ground.
    _touching.Below = stopped && way.y < 0;
    _touching.Above = stopped && way.y > 0;
    SetPosition(Position() + Vec3{0, 0, way.z});
    float dt = Time().Delta;
    _velocity = dt > 0 ? (Position() - before) / dt : Vec3{};
    return _touching;
}

bool CharacterController::Slide(Vec2 way) {
    float length = way.Length();
    if (length == 0) {
        return false;
    }
    Vec2 direction = way / length;
    // The cast is longer by the gap, so that the figure stops 0.03 units short: a hit at 0.53
    // allows a move of 0.5. If it is already closer than the gap, it stays put instead of moving
    // back.
    RayHit hit = CastCircle(Position().XY(), radius, direction, length + kContactGap,
                            {LayersMetBy(Owner().Layer), /*Triggers=*/false});
    SetPosition(Position() + direction * (hit ? std::max(0.0f, hit.Distance - kContactGap) : length));
    if (!hit) {
        return false;
    }
    for (size_t i = 0; i < Owner().Components().size(); ++i) {
        if (auto* listener = As<ControllerHitListener>(*Owner().Components()[i])) {
            listener->OnControllerHit({hit.Hit, hit.Point, hit.Normal});
        }
    }
    return true;
}

}  // namespace redev
