#include <gtest/gtest.h>

#include "content/stage_maker.h"
#include "stage_walk.h"

namespace content {

// What only the air jump, the air dash or the wall climb open may lie anywhere; but nobody is ever shut in,
// and every way in leads to every way out.
TEST(Stages, AreWalkedFromEveryEntranceToEveryExit) {
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        std::vector<host::Vec2> exits;
        for (const StagePlace& place : plan.Places) {
            if (place.Name.starts_with("Exit")) {
                exits.push_back(map.Mark(place.Mark));
            }
        }
        std::vector<host::Vec2> entrances = exits;
        entrances.push_back(map.Mark('@'));
        for (host::Vec2 entrance : entrances) {
            const auto moves = StageWalk(map).From(entrance);
            for (host::Vec2 exit : exits) {
                EXPECT_TRUE(
                    moves.contains(StageWalk::CellAt(exit.x / StageMap::kCell, exit.y / StageMap::kCell)))
                    << "from " << entrance.x << " to " << exit.x;
            }
            for (StageWalk::Cell cell : StageWalk::Traps(moves, exits)) {
                ADD_FAILURE() << "no way out of column " << cell.first << ", row " << cell.second;
            }
        }
    }
}

}  // namespace content
