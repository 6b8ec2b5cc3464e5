#pragma once

#include <string_view>
#include <vector>

namespace content {

// A thing at a mark of a stage's map. If the stage's description needs an object of that name, the thing
// becomes this object; with a path ("FightClub/SpawningPoint") it becomes a child of another object. An area
// has its corners at two marks, a moving plate has the ends of its path there. "IceSpike*" gives each mark
// the next object whose name begins with "IceSpike". All other names are kinds that `stage_maker.cpp` lists:
// a save point, a sign, a piece of scenery.
struct StagePlace {
    char Mark;
    std::string_view Name;
    std::string_view Until = {};  // conversations after which nobody stands there any more; see `LeaveAfter`
};

// The shape of one stage. The hero begins at the mark '@' unless a door, a saved game or the like says where
// he arrives.
struct StagePlan {
    std::string_view Scene;
    std::string_view Region;
    std::vector<StagePlace> Places;
    std::string_view Map;
    std::string_view Story = {};  // the image on the middle background layer, if it isn't the region's own
    float Aside = 0;    // units by which the background is moved right, so that neighbouring stages differ
    float Evening = 0;  // how late it is: 0 as in the region's images, 1 after sunset
};

using StagePlans = std::vector<StagePlan>;

// By region, in the order in which the player reaches them.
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
