/*
 * Two loaders of one scene name share a single load, and both report it ready for exactly one
 * frame. The poll helper updates both, checks them and then steps the frame, so each call stands
 * for one frame of a game loop. The whole round runs twice to show that an unloaded scene can be
 * loaded again.
 */
#include "ui/framework/scene_loader.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

TEST(SceneLoader, TellsOnceThatTheSceneIsThere) {
    int built = 0;
    RegisterScene("Icons", [&](std::string_view) {
        ++built;
        CreateObject("Icon");
        CreateObject("CanvasPrefab");
    });
    SceneLoader first("Icons"), second("Icons");
    auto poll = [&](bool ready) {
        first.Update();
        second.Update();
        EXPECT_EQ(first.IsReadyThisFrame, ready);
        EXPECT_EQ(second.IsReadyThisFrame, ready);
        StepFrame();
    };
    for (int times = 1; times <= 2; ++times) {
        EXPECT_TRUE(first.GetRoots().empty());
        poll(false);
        // One build per round, although two loaders asked for the scene.
        EXPECT_EQ(built, times);
        poll(true);
        poll(false);
        first.HidePrefabs();
        EXPECT_TRUE(first.GetRoots()[0]->IsActive());
        EXPECT_FALSE(first.GetRoots()[1]->IsActive());
        first.Unload();
        StepFrame();
    }
    // Unloading again with nothing loaded must do no harm.
    first.Unload();
    EndWorld();
}

}  // namespace
}  // namespace redev
