#pragma once

#include <string_view>
#include <vector>

namespace content {

// What stands at a mark of a stage's map. The name says what it is (`stage_maker.cpp` lists the kinds): an
// exit or an entrance by which the scene table knows the place, "Save ..." for a save point, a sign of the
// tutorial, or the picture of something that stands about.
struct StagePlace {
    char Mark;
    std::string_view Name;
};

// The shape of one stage. The hero begins at the mark '@' when he comes from nowhere.
struct StagePlan {
    std::string_view Scene;
    std::string_view Region;
    std::vector<StagePlace> Places;
    std::string_view Map;
    std::string_view Story = {};  // in the middle sheet, in place of the region's own
};

using StagePlans = std::vector<StagePlan>;

// By the regions of the first chapter, in the order in which one comes there.
const StagePlans& CampStages();
const StagePlans& ForestStages();
const StagePlans& TunnelStages();
const StagePlans& RainCityStages();
const StagePlans& MountainStages();
const StagePlans& FrozenStages();
const StagePlans& SurfaceStages();

}  // namespace content
