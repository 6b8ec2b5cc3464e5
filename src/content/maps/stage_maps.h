#pragma once

#include <string_view>
#include <vector>

namespace content {

// A thing at a mark in a stage's map. `Name` can be:
// - the name of an object that the stage's description needs; then the thing becomes this object
// - a path such as "FightClub/SpawningPoint"; then the thing becomes a child of another object
// - a name with a star, such as "IceSpike*"; then each mark gets the next object whose name begins with
//   "IceSpike"
// - otherwise a kind of thing that `stage_maker.cpp` lists, such as a save point, a sign or scenery
//
// An area has two marks, at its corners. A moving plate has two marks, at the ends of its path.
struct StagePlace {
    char Mark;
    std::string_view Name;
    std::string_view Until = {};  // after these conversations nobody stands there any more; see `LeaveAfter`
};

// The shape of one stage. The hero begins at the mark '@', unless something else, such as a door or a saved
// game, says where he arrives.
struct StagePlan {
    std::string_view Scene;
    std::string_view Region;
    std::vector<StagePlace> Places;
    std::string_view Map;
    // image on the middle layer of the background; empty: the image of the region
    std::string_view Story = {};
    // how far the background is moved to the right, in units, so that neighbouring stages look different
    float Aside = 0;
    float Evening = 0;  // time of day: 0 is as in the region's images, 1 is after sunset
};

using StagePlans = std::vector<StagePlan>;

// The stages of each region, in the order in which the player reaches the regions.
const StagePlans& CampStages();
const StagePlans& ForestStages();
const StagePlans& TunnelStages();
const StagePlans& RainCityStages();
const StagePlans& MountainStages();
const StagePlans& FrozenStages();
const StagePlans& SurfaceStages();
const StagePlans& NewTownStages();
const StagePlans& LakeStages();
const StagePlans& LaboratoryStages();
const StagePlans& SnowStages();
const StagePlans& HighwayStages();
const StagePlans& RuinStages();
const StagePlans& DesertStages();
const StagePlans& CapitalStages();
const StagePlans& ExampleStages();

}  // namespace content
