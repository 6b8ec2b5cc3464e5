#include <gtest/gtest.h>

#include <algorithm>

#include "content/stages/stage_maker.h"
#include "stage_walk.h"
#include "tables/scenes/scene_table.h"

namespace content {
// What only the air jump, the air dash or the wall climb open may lie anywhere. But every way in leads to
// every way out, and nobody is ever shut in.
TEST(Stages, AreWalkedFromEveryEntranceToEveryExit) {
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        for (int column = 0; column < map.Width(); ++column) {
            EXPECT_TRUE(map.IsSolid(column, 0)) << "one falls out of column " << column;
        }
        std::vector<host::Vec2> entrances{map.Mark('@')}, exits, talks;
        for (const pellorin::NeededObject& object : pellorin::NeedsOfStage(plan.Scene).Objects) {
            const host::Vec2 place = StageWalk::PlaceOf(plan, map, object.Path);
            if (object.Use == pellorin::Use::Arrival) {
                entrances.push_back(place);
            } else if (object.Use == pellorin::Use::Exit || object.Use == pellorin::Use::Trigger) {
                (object.Use == pellorin::Use::Exit ? exits : talks).push_back(place);
            }
        }
        if (exits.empty()) {  // the story takes him away
            exits = talks;
        }
        if (exits.empty()) {  // or the end of its fight
            continue;
        }
        const StageWalk::Moves moves = StageWalk::Of(plan, map).From(entrances);
        for (host::Vec2 exit : exits) {
            const auto distances = StageWalk::Distances(moves, {exit});
            for (host::Vec2 entrance : entrances) {
                EXPECT_TRUE(distances.contains(StageWalk::CellAt(entrance)))
                    << "from x " << entrance.x << " to " << exit.x;
            }
        }
        for (const StageWalk::Moves& all : {moves, StageWalk::Of(plan, map, true).From(entrances)}) {
            const auto distances = StageWalk::Distances(all, exits);
            for (const auto& [cell, next] : all) {
                EXPECT_TRUE(distances.contains(cell))
                    << "no way out of column " << cell.first << ", row " << cell.second;
            }
        }
    }
}

}  // namespace content
