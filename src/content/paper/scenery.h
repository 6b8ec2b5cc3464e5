#pragma once

#include "content/paper/region.h"

namespace content {

// Where one cooks: the cook, the stove, its glow and its steam, standing on the place.
void BuildCookingSpot(host::Vec2 place, const Region& region = FindRegion({}));

}  // namespace content
