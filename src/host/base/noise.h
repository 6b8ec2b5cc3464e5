#pragma once

#include "host/base/math.h"

namespace host {

// Returns smooth noise from 0 to 1. For the same place it is always the same. If both coordinates are whole
// numbers, it is 0.5.
float PerlinNoise(Vec2 place);

}  // namespace host
