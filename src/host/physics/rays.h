#pragma once

#include <span>

#include "host/physics/physics.h"

namespace host {

// Several rays from one place, for hardly more than one of them costs: the nearest hit of each way.
void CastRays(Vec2 from, std::span<const Vec2> ways, std::span<RayHit> nearest, QueryFilter filter = {});

}  // namespace host
