#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Makes all that players see behind, between and in front of a stage's ground: the region's background
// layers, its weather, and scenery on the ground. This scenery stands where the map is flat and has no marks,
// and is the same each time. `story` is the NAME of an image that only this stage has on its middle layer,
// where players see it as they come in: bg/REGION_story_NAME, with bg/REGION_near_NAME as the near layer if
// the usual one would hide it. `aside` moves the layers to the right, in units. `evening` is from 0 to 1; see
// `HangSheets`.
void DressStage(const Region& region, const StageMap& map, std::string_view story = {}, float aside = 0,
                float evening = 0);

// Hides the scenery on the ground in this area, because something else comes down there later.
void ClearThings(const host::Area& area);

}  // namespace content
