#pragma once

#include <string_view>
#include <vector>

namespace content {

// A thing at a mark of a stage's map. If the stage's description needs an object of that name, the thing
// becomes this object; with a path ("FightClub/SpawningPoint") it becomes a child of another object. An area
// has its corners at two marks, a moving plate the ends of its way. "IceSpike*" gives each mark the next
// object whose name begins so. All other names are kinds that `stage_maker.cpp` lists: a save point, a sign,
// a piece of scenery.
struct StagePlace {
    char Mark;
    std::string_view Name;
    std::string_view Until = {};  // conversations: after any of them nobody is there; see `LeaveAfter`
};

// The shape of one stage. The hero begins at the mark '@' when he comes from nowhere.
struct StagePlan {
    std::string_view Scene;
    std::string_view Region;
    std::vector<StagePlace> Places;
    std::string_view Map;
    std::string_view Story = {};  // the picture on the middle sheet, if it isn't the region's own
    float Aside = 0;  // units by which its sheets are moved right, so that neighbouring stages look different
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
