#include <gtest/gtest.h>

#include <algorithm>

#include "content/stage_maker.h"
#include "stage_walk.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

constexpr std::string_view kStart = "[StartPoint]";             // each stage has it
constexpr std::string_view kNotBuilt = "_Chpt02_mountain_C04";  // and all that follow in the table

const StagePlan* FindPlan(std::string_view scene) {
    auto found = std::ranges::find(AllStages(), scene, &StagePlan::Scene);
    return found != AllStages().end() ? &*found : nullptr;
}

// Where the plan has an object. Parts of one that makes more, such as a sign's keys, are where that is.
std::optional<host::Vec2> PlaceOf(const StagePlan& plan, const StageMap& map, std::string_view path) {
    if (path == kStart) {
        return map.Mark('@');
    }
    for (const StagePlace& place : plan.Places) {
        if (path.starts_with(place.Name) && !map.Marks(place.Mark).empty()) {
            return map.Mark(place.Mark);
        }
    }
    return std::nullopt;
}

}  // namespace

TEST(Stages, HoldWhatTheirDescriptionsName) {
    for (const auto& [name, description] : pellorin::SceneData2::Table()) {
        if (name == kNotBuilt) {
            break;
        }
        const StagePlan* plan = FindPlan(name);
        ASSERT_TRUE(plan) << name;
        const StageMap map(plan->Map);
        const pellorin::StageNeeds needs = pellorin::NeedsOfStage(name);
        for (const pellorin::NeededObject& object : needs.Objects) {
            EXPECT_TRUE(PlaceOf(*plan, map, object.Path)) << name << ": " << object.Path;
        }
        for (const pellorin::StageNeeds::Way& way : needs.Ways) {
            EXPECT_TRUE(FindPlan(way.Scene) || way.Scene == kNotBuilt) << name << ": " << way.Scene;
        }
    }
}

// What only the air jump, the air dash or the wall climb open may lie anywhere. But every way in leads to
// every way out, and nobody is ever shut in.
TEST(Stages, AreWalkedFromEveryEntranceToEveryExit) {
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        std::vector<host::Vec2> entrances{map.Mark('@')}, exits;
        for (const pellorin::NeededObject& object : pellorin::NeedsOfStage(plan.Scene).Objects) {
            if (object.Use == pellorin::Use::Exit || object.Use == pellorin::Use::Arrival) {
                (object.Use == pellorin::Use::Exit ? exits : entrances)
                    .push_back(PlaceOf(plan, map, object.Path).value());
            }
        }
        const StageWalk::Moves moves = StageWalk(map).From(entrances);
        for (host::Vec2 exit : exits) {
            const auto distances = StageWalk::Distances(moves, {exit});
            for (host::Vec2 entrance : entrances) {
                EXPECT_TRUE(distances.contains(StageWalk::CellAt(entrance)))
                    << "from x " << entrance.x << " to " << exit.x;
            }
        }
        for (const StageWalk::Moves& all : {moves, StageWalk(map, true).From(entrances)}) {
            const auto distances = StageWalk::Distances(all, exits);
            for (const auto& [cell, next] : all) {
                EXPECT_TRUE(distances.contains(cell))
                    << "no way out of column " << cell.first << ", row " << cell.second;
            }
        }
    }
}

}  // namespace content
