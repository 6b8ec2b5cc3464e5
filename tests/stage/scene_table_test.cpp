#include "tables/scenes/scene_table.h"

#include <gtest/gtest.h>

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
            EXPECT_EQ(trigger->Key(), name + ":" + path);
        }
        for (const StageNeeds::Way& way : scene->Needs().Ways) {
            EXPECT_TRUE(SceneData2::Find(way.Scene)) << name << " " << way.Scene;
        }
    }
}

// Whoever makes a stage makes what this list names.
TEST(SceneTable, AStageNeedsWhatItsDescriptionAndItsNeighboursName) {
    const StageNeeds needs = NeedsOfStage("VineGolemBossRoom");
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
    EXPECT_EQ(uses("Exit Head to _6_BauZhanYen"), (std::vector{Use::Exit, Use::Arrival}));
}

TEST(StageNeeds, PathsOfAScriptBeginAtItsTrigger) {
    Trigger trigger;
    trigger.Add("Performance", std::make_shared<PlayAnimatorState>("DoorOpen"));
    trigger.Add(std::make_shared<PlayPlayableDirector>("Talk/Scene"));
    trigger.Add(std::make_shared<Play>("Gate", "Open"));
    StageNeeds needs;
    trigger.AddNeeds(needs, "FightClub");
    ASSERT_EQ(needs.Objects.size(), 4u);
    EXPECT_EQ(needs.Objects[1].Path, "FightClub/Performance");
    EXPECT_EQ(needs.Objects[1].State, "DoorOpen");
    EXPECT_EQ(needs.Objects[2].Path, "FightClub/Talk/Scene");
    EXPECT_EQ(needs.Objects[3].Path, "Gate");
}

}  // namespace
}  // namespace pellorin
