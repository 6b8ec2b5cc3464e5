#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Builds the walls behind those parts of a stage that lie under the ground, and hangs lamps there. Where a
// cave opens, its wall fades and the region's background shows.
void BuildCaves(const Region& region, const StageMap& map);

}  // namespace content
