#include "tables/scenes/scene_table.h"

#include <gtest/gtest.h>

#include "scene/exits.h"

namespace pellorin {
namespace {

// Stages of the next chapter that this one leads to.
constexpr std::string_view kNotBuilt = "_Chpt02_mountain_C04";

TEST(SceneTable, EveryExitLeadsToAStage) {
    RegisterScenes();
    ASSERT_EQ(SceneData2::Table().front().Name, "_4_Tutorial");
    for (const auto& [name, scene] : SceneData2::Table()) {
        EXPECT_EQ(SceneEvent::FindBy(name), scene);
        for (const auto& [path, trigger] : scene->Triggers) {
            EXPECT_EQ(trigger->Key(), name + ":" + path);
            if (const auto* exit = dynamic_cast<const ExitTo*>(trigger.get())) {
                EXPECT_TRUE(SceneData2::Find(exit->SceneName) || exit->SceneName == kNotBuilt)
                    << name << " " << path;
            }
        }
    }
}

}  // namespace
}  // namespace pellorin
