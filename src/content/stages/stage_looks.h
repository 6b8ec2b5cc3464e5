#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Makes all that one sees behind, between and in front of a stage's ground: the region's sheets of paper, its
// weather, and things that stand about. They stand where the map is flat and has no marks, and are the same
// each time. A stage may have a story of its own in the middle sheet, which one sees as one comes in: the
// picture bg/REGION_story_NAME, and bg/REGION_near_NAME if the near sheet would hide it. Its sheets may hang
// so many units aside.
void DressStage(const Region& region, const StageMap& map, std::string_view story = {}, float aside = 0);

// Takes away what stands about where something else comes down later.
void ClearThings(const host::Area& area);

}  // namespace content
