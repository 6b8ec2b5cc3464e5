#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// The walls behind those parts of a stage that lie under the ground, and the lamps that hang there. Where a
// cave opens, its wall fades and one sees the region's sheets.
void BuildCaves(const Region& region, const StageMap& map);

}  // namespace content
