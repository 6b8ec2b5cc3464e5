#pragma once

#include "host/base/math.h"

namespace content {

// Where one cooks: the cook, the stove, its glow and its steam, standing on the place.
void BuildCookingSpot(host::Vec2 place);

}  // namespace content
