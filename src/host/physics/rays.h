#pragma once

#include <span>

#include "host/physics/physics.h"

namespace host {

// Casts several rays from one point, and returns the nearest hit of each ray. This takes little more time
// than casting one ray.
void CastRays(Vec2 from, std::span<const Vec2> ways, std::span<RayHit> nearest, QueryFilter filter = {});

}  // namespace host
