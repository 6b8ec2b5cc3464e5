#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Makes all that players see behind, between and in front of a stage's ground: the region's sheets of paper,
// its weather, and things that stand about. These things stand where the map is flat and has no marks, and
// are the same each time.
// A stage may have a picture of its own in the middle sheet, which players see as they come in:
// bg/REGION_story_NAME, and bg/REGION_near_NAME if the near sheet would hide it. `aside` moves the sheets to
// the right, in units.
void DressStage(const Region& region, const StageMap& map, std::string_view story = {}, float aside = 0);

// Hides the things that stand about in this area, because something else comes down there later.
void ClearThings(const host::Area& area);

}  // namespace content
