#pragma once

#include "host/base/math.h"

namespace host {

// Smooth noise from 0 to 1, the same for the same place at each call. At whole numbers it is always 0.5.
float PerlinNoise(Vec2 place);

}  // namespace host
