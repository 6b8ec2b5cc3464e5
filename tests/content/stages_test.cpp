#include <gtest/gtest.h>

#include <algorithm>

#include "content/people/people.h"
#include "content/stages/stage_maker.h"
#include "framework/creature_states.h"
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
            const auto shut =
                std::ranges::find_if(all, [&](const auto& move) { return !distances.contains(move.first); });
            if (shut != all.end()) {
                const auto [column, row] = shut->first;
                ADD_FAILURE() << "no way out of column " << column << ", row " << row
                              << " from below, and maybe of others";
            }
        }
    }
}

// Who wakes there, comes through a door, cooks or forges, and does nothing, is safe: he sees no monster, and
// none sees him.
TEST(Stages, NobodyWaitsInSightOfASavePointADoorOrAStove) {
    constexpr int kAside = 11, kAbove = 6, kBelow = 5;  // cells that the picture shows around him
    const auto sees = [](const StageMap& map, host::Vec2 from, host::Vec2 to) {
        constexpr int kSteps = 40;
        for (int i = 1; i < kSteps; ++i) {
            const auto [column, row] = StageWalk::CellAt(host::Lerp(from, to, i / float{kSteps}));
            if (map.IsSolid(column, row)) {
                return false;
            }
        }
        return true;
    };
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        const auto isSafe = [&needs](std::string_view name) {
            constexpr std::string_view kSafe[] = {"Save", "Exit", "Cook", "Forge"};
            return std::ranges::any_of(kSafe, [&](auto kind) { return name.starts_with(kind); }) ||
                   std::ranges::any_of(needs, [&](const pellorin::NeededObject& need) {
                       return need.Path == name &&
                              (need.Use == pellorin::Use::Stove || need.Use == pellorin::Use::Forge);
                   });
        };
        for (const StagePlace& safe : plan.Places) {
            for (const StagePlace& foe : plan.Places) {
                if (!isSafe(safe.Name) || !foe.Name.starts_with("monster/")) {
                    continue;
                }
                for (host::Vec2 from : map.Marks(safe.Mark)) {
                    for (host::Vec2 to : map.Marks(foe.Mark)) {
                        const host::Vec2 away = (to - from) / StageMap::kCell;
                        const bool isInPicture =
                            std::abs(away.x) <= kAside && away.y <= kAbove && away.y >= -kBelow;
                        EXPECT_FALSE(isInPicture && sees(map, from, to))
                            << foe.Name << " is " << away.x << ", " << away.y << " from " << safe.Name;
                    }
                }
            }
        }
    }
}

// Who wakes there may hold a key by then, and who looks at the picture holds none: neither is hurt by it.
TEST(Stages, NothingHurtsWithinThreeStepsOfASavePoint) {
    constexpr float kSteps = 3;  // cells
    constexpr std::string_view kDangers[] = {"IceSpike", "PutridHands/", "---Mechanic---/HotSand",
                                             "[StepToAnimator]"};
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& save : plan.Places) {
            for (const StagePlace& danger : plan.Places) {
                const bool hurts = std::ranges::any_of(
                    kDangers, [&danger](auto kind) { return danger.Name.starts_with(kind); });
                if (!hurts || !save.Name.starts_with("Save")) {
                    continue;
                }
                for (host::Vec2 from : map.Marks(save.Mark)) {
                    for (host::Vec2 to : map.Marks(danger.Mark)) {
                        const host::Vec2 away = (to - from) / StageMap::kCell;
                        EXPECT_GT(std::max(std::abs(away.x), std::abs(away.y)), kSteps)
                            << plan.Scene << ": " << danger.Name << " beside " << save.Name;
                    }
                }
            }
        }
    }
}

// A ball comes to whoever it sees, a bell has to be stood at, and who wakes doesn't watch the ceiling: none
// of them leaves him time for a beam.
TEST(Stages, NoLaserBurnsWhereBallsComeNorOverABellOrASavePoint) {
    constexpr float kBesideBell = 0.3f, kBeforeBall = redev::StateOutOfHeroSight::X, kStorey = 2;  // units
    struct Laser {
        std::string_view Name;
        float Left, Right;  // units from its mark, within which it burns
    };
    constexpr Laser kLasers[] = {{"LaserTrap", -1.5f, 1.5f}, {"AllBlock/MovingBlock", -0.6f, 2.1f}};
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const auto floorBelow = [&map](host::Vec2 place) {
            auto [column, row] = StageWalk::CellAt(place);
            while (row > 0 && !map.IsSolid(column, row - 1)) {
                --row;
            }
            return static_cast<float>(row) * StageMap::kCell;
        };
        for (const StagePlace& burnt : plan.Places) {
            const bool isStoodAt = burnt.Name.ends_with("/Button") || burnt.Name.starts_with("LaserDoor") ||
                                   burnt.Name.starts_with("Save");
            if (!isStoodAt && burnt.Name != "monster/Lab_DeadlyBall") {
                continue;
            }
            const float around = isStoodAt ? kBesideBell : kBeforeBall;
            for (const StagePlace& place : plan.Places) {
                const auto laser = std::ranges::find_if(
                    kLasers, [&place](const Laser& kind) { return place.Name.starts_with(kind.Name); });
                if (laser == std::end(kLasers)) {
                    continue;
                }
                for (host::Vec2 hangs : map.Marks(place.Mark)) {
                    for (host::Vec2 stands : map.Marks(burnt.Mark)) {
                        const float aside = stands.x - hangs.x;
                        const bool burns = aside > laser->Left - around && aside < laser->Right + around &&
                                           std::abs(stands.y - floorBelow(hangs)) < kStorey;
                        EXPECT_FALSE(burns) << plan.Scene << ": " << place.Name << " at x " << hangs.x
                                            << " burns at " << burnt.Name << ", x " << stands.x;
                    }
                }
            }
        }
    }
}

// People stand side by side, so one of them may be beyond the edge, or in the wall.
TEST(Stages, WhoStandsInCompanyHasGroundBelowHim) {
    constexpr float kFeet = 0.2f;  // units to either side
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& place : plan.Places) {
            for (std::string_view kind : {"Chats ", "[Talker]"}) {
                if (!place.Name.starts_with(kind)) {
                    continue;
                }
                const auto figures = FiguresOf(place.Name.substr(kind.size()));
                const float aside = kBetweenTalkers * static_cast<float>(figures.size() - 1) / 2 + kFeet;
                for (host::Vec2 mark : map.Marks(place.Mark)) {
                    for (float x = mark.x - aside; x <= mark.x + aside; x += StageMap::kCell / 2) {
                        const auto [column, row] = StageWalk::CellAt({x, mark.y});
                        EXPECT_TRUE(!map.IsSolid(column, row) && map.At(column, row - 1) != '.')
                            << plan.Scene << ": " << place.Name << " at column " << column;
                    }
                }
            }
        }
    }
}

// A moment of the story also holds who is in the air: he falls no deeper than he sees who speaks.
TEST(Stages, WhoIsHeldForAMomentOfTheStoryLandsBesideIt) {
    constexpr float kCatches = 1.2f;  // units to either side
    constexpr int kDeepest = 3;       // cells
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& place : plan.Places) {
            if (!place.Name.starts_with("Story ")) {
                continue;
            }
            for (host::Vec2 mark : map.Marks(place.Mark)) {
                for (float x = mark.x - kCatches; x <= mark.x + kCatches; x += StageMap::kCell / 2) {
                    const auto [column, row] = StageWalk::CellAt({x, mark.y});
                    int depth = 0;
                    while (depth <= kDeepest && map.At(column, row - 1 - depth) == '.') {
                        ++depth;
                    }
                    EXPECT_LE(depth, kDeepest) << plan.Scene << ": " << place.Name << " at column " << column;
                }
            }
        }
    }
}

}  // namespace content
