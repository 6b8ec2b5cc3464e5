/*
 * Checks the real table of scenes as data: names, triggers, doors and the lists of objects that
 * stages need. The first tests walk through each scene and its triggers, so a new scene is covered
 * without a new test. The others look at how a list of needs is put together, once for a stage of
 * the table and once for a trigger built by hand.
 */
#include "tables/scenes/scene_table.h"

#include <gtest/gtest.h>

#include <array>

#include "framework/collections.h"
#include "scene/exits.h"
#include "scene/play_animator_state.h"
#include "scene/script_nodes.h"

namespace pellorin {
namespace {

TEST(SceneTable, EveryExitLeadsToAStage) {
    RegisterScenes();
    EXPECT_EQ(SceneData2::Table().front().Name, "_4_Tutorial");
    for (const auto& [name, scene] : SceneData2::Table()) {
        EXPECT_EQ(SceneEvent::FindBy(name), scene);
        for (const auto& [path, trigger] : scene->Triggers) {
            // A key is the scene's name and the trigger's path with a colon between them. It has
            // to be unlike any key of another scene that uses the same path.
            EXPECT_EQ(trigger->Key(), name + ":" + path);
        }
        for (const StageNeeds::Way& way : scene->Needs().Ways) {
            EXPECT_TRUE(SceneData2::Find(way.Scene)) << name << " " << way.Scene;
        }
    }
}

// If the hero turns back in a door, he arrives at the door by which he left. Two places are passed only once:
// the way back leads round them.
TEST(SceneTable, DoorsLeadBackToWhereOneCameFrom) {
    constexpr std::array<std::string_view, 2> kOnceOnly{"_Chpt02_07_0_LakeTrain",
                                                        "_Chpt02_17_HighWay_SimmerBossRoom"};
    for (const auto& [name, scene] : SceneData2::Table()) {
        for (const auto& [path, trigger] : scene->Triggers) {
            const auto* door = dynamic_cast<const ExitTo*>(trigger.get());
            if (!door) {
                continue;
            }
            // Looks in the scene behind the door for the trigger at which the hero arrives. If A:x
            // leads to B:y and there is an exit at B:y, that exit must lead to A:x. An entrance
            // that is no exit is not checked.
            for (const auto& [other, behind] : SceneData2::Find(door->SceneName)->Triggers) {
                const auto* back = dynamic_cast<const ExitTo*>(behind.get());
                // A passage is excused if either end of it is one of the two places.
                if (back && other == door->EntranceName && !redev::Contains(kOnceOnly, name) &&
                    !redev::Contains(kOnceOnly, back->SceneName)) {
                    EXPECT_EQ(back->SceneName + ":" + back->EntranceName, name + ":" + path);
                }
            }
        }
    }
}

// A stage is made with the things that this list names.
TEST(SceneTable, AStageNeedsWhatItsDescriptionAndItsNeighboursName) {
    const StageNeeds needs = NeedsOfStage("VineGolemBossRoom");
    // Gathers the uses of one path in the order of the list, so the comparisons below also fix
    // that order.
    const auto uses = [&](std::string_view path) {
        std::vector<Use> found;
        for (const NeededObject& object : needs.Objects) {
            if (object.Path == path) {
                found.push_back(object.Use);
            }
        }
        return found;
    };
    EXPECT_EQ(uses("FakeExit"), std::vector{Use::Arrival});
    // One object can be needed twice: here as the way out and as the place where the hero arrives
    // from the neighbour.
    EXPECT_EQ(uses("Exit Head to _6_BauZhanYen"), (std::vector{Use::Exit, Use::Arrival}));
}

TEST(StageNeeds, PathsOfAScriptBeginAtItsTrigger) {
    Trigger trigger;
    trigger.Add("Performance", std::make_shared<PlayAnimatorState>("DoorOpen"));
    trigger.Add(std::make_shared<PlayPlayableDirector>("Talk/Scene"));
    trigger.Add(std::make_shared<Play>("Gate", "Open"));
    StageNeeds needs;
    trigger.AddNeeds(needs, "FightClub");
    // The three nodes fill places 1 to 3, in the order in which they were added.
    ASSERT_EQ(needs.Objects.size(), 4u);
    EXPECT_EQ(needs.Objects[1].Path, "FightClub/Performance");
    EXPECT_EQ(needs.Objects[1].State, "DoorOpen");
    EXPECT_EQ(needs.Objects[2].Path, "FightClub/Talk/Scene");
    // The path given to Play is taken as it stands, without the trigger's path in front, unlike
    // those of the two nodes before it.
    EXPECT_EQ(needs.Objects[3].Path, "Gate");
}

}  // namespace
}  // namespace pellorin
