#pragma once

#include <string_view>
#include <vector>

namespace content {

// A thing that stands at a mark of a stage's map. The name says what it is: one that the stage's description
// knows becomes what that needs there, with a path ("FightClub/SpawningPoint") a part of something else. Two
// marks of an area are its corners, of a plate the ends of its way; "IceSpike*" gives each mark the next of
// such names. All others are kinds that `stage_maker.cpp` lists: a save point, a sign, a picture of what
// stands about.
struct StagePlace {
    char Mark;
    std::string_view Name;
    std::string_view Until = {};  // conversations: once one was heard nobody is there; see `LeaveAfter`
};

// The shape of one stage. The hero begins at the mark '@' when he comes from nowhere.
struct StagePlan {
    std::string_view Scene;
    std::string_view Region;
    std::vector<StagePlace> Places;
    std::string_view Map;
    std::string_view Story = {};  // in the middle sheet, in place of the region's own
    float Aside = 0;  // units by which its sheets hang further right: neighbours begin with other views
};

using StagePlans = std::vector<StagePlan>;

// By regions, in the order in which one comes there.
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
