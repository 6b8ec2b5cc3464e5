#pragma once

#include "host/base/math.h"

namespace content {

// Adds a jar on the ground. It shows what the older hero has eaten.
void PlaceStomachJar(host::Vec2 place);

}  // namespace content
