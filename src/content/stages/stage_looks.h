#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Makes everything that players see behind and in front of a stage's ground: the background layers of the
// region, its weather, and things on the ground as decoration. These things are where the map is flat and has
// no marks. They are always at the same places.
//
// - `story`: NAME of an image on the middle layer that only this stage has. Players see it when they come in.
//   The image is bg/REGION_story_NAME. If the region's near layer would hide it, add a bg/REGION_near_NAME,
//   which is then used instead of that layer.
// - `aside`: how far the layers are moved to the right, in units.
// - `evening`: how late it is, from 0 to 1; see `HangSheets`.
void DressStage(const Region& region, const StageMap& map, std::string_view story = {}, float aside = 0,
                float evening = 0);

// Hides the decoration on the ground in this area, because something else will land there later.
void ClearThings(const host::Area& area);

}  // namespace content
