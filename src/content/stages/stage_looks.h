#pragma once

#include "content/maps/stage_map.h"
#include "content/paper/region.h"

namespace content {

// Makes all that one sees behind, between and in front of a stage's ground: the region's sheets of paper, its
// weather, and things that stand about. They stand where the map is flat and has no marks, and are the same
// each time. A stage may have a story of its own in the middle sheet: the picture
// bg/REGION_story_NAME. Its sheets may hang so many units aside.
void DressStage(const Region& region, const StageMap& map, std::string_view story = {}, float aside = 0);

}  // namespace content
