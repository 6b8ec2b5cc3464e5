#pragma once

#include "host/base/math.h"

namespace host {

// Hills and hollows from 0 to 1 that change gently from place to place, and are the same at each call. At
// whole numbers it is always 0.5.
float PerlinNoise(Vec2 place);

}  // namespace host
