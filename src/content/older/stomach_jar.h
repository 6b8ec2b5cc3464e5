#pragma once

#include "host/base/math.h"

namespace content {

// A jar on the ground that shows what the older hero has eaten.
void PlaceStomachJar(host::Vec2 place);

}  // namespace content
