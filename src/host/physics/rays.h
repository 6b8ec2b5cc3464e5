#pragma once

#include <span>

#include "host/physics/physics.h"

namespace host {

// Casts several rays from one point, for little more than the cost of one, and returns the nearest hit of
// each.
void CastRays(Vec2 from, std::span<const Vec2> ways, std::span<RayHit> nearest, QueryFilter filter = {});

}  // namespace host
