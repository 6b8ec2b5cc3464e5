#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Builds the walls behind the parts of a stage that are under the ground, and adds lamps there. At the
// opening of a cave the wall fades, and the region's background is visible.
void BuildCaves(const Region& region, const StageMap& map);

}  // namespace content
