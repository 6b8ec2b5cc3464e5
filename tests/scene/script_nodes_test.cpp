/*
 * Runs single script nodes through a `Timeline` and checks their effect on films, animators and
 * scenes. The objects live in host frames, which `Run` lets pass, while the timeline moves on only
 * when it is updated. A node that waits for something in the world therefore needs both, first the
 * frames and then an update.
 */
#include "scene/script_nodes.h"

#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "progress/user_status.h"
#include "scene/play_animator_state.h"
#include "scene/scene_utilities.h"
#include "scene/talk.h"

namespace pellorin {
namespace {

// Counts its calls, which tells a callback attached twice from one attached once.
struct Bang : ScenePlayOnEnableCallback {
    int Heard = 0;
    void OnEnable(PlayAnimatorState&, Object&) override { ++Heard; }
};

using ScriptNodes = HostTest;

TEST_F(ScriptNodes, ACutSceneHoldsTheScriptUntilItsEnd) {
    Object& root = CreateObject("Root");
    auto& director = CreateObject("Film", &root).Add<Director>();
    director.Motion = KeepClip(Clip("Film of a test").Move("", {{0, {}}, {0.2f, {1, 0}}}));
    // The film must begin with the node and not by itself, or it could end before the script looks
    // at it.
    director.PlaysAtOnce = false;
    Timeline runner;
    runner.Start({{"", std::make_shared<PlayPlayableDirector>("Film")}}, &root, nullptr);
    Run(6);
    // The clip lasts 0.2 seconds and is still playing, so this update must not finish the script.
    runner.UpdateWith(0.1f, nullptr);
    EXPECT_FALSE(runner.IsDone());
    Run(8);
    runner.UpdateWith(0.1f, nullptr);
    EXPECT_TRUE(runner.IsDone());
}

TEST_F(ScriptNodes, WhatAnAnimationUncoversActsFromThePlayingOn) {
    Object& door = CreateObject("Door");
    AnimatorPlan plan("Door of a test");
    plan.State("Shut");
    plan.State("Opens");
    door.Add<Animator>().Plan = KeepPlan(plan);
    Object& dust = CreateObject("Dust", &door);
    dust.SetActive(false);
    auto bang = std::make_shared<Bang>();
    auto opens = std::make_shared<PlayAnimatorState>("Opens");
    opens->OnEnables["Dust"] = bang;

    // Uncovered before the animation was played, so this must not count.
    dust.SetActive(true);
    dust.SetActive(false);
    Timeline runner;
    // Playing it twice must not attach the callback twice, or the one uncovering below would be
    // heard as 2.
    for (int use = 0; use < 2; ++use) {
        runner.Start({{"Door", opens}}, nullptr, nullptr);
    }
    Run(1);
    EXPECT_TRUE(door.Get<Animator>()->IsIn("Opens"));
    EXPECT_EQ(bang->Heard, 0);
    dust.SetActive(true);
    EXPECT_EQ(bang->Heard, 1);
}

TEST_F(ScriptNodes, AnObjectIsCopiedFromAnotherSceneWhichGoesAgain) {
    RegisterScene("Shelf", [](std::string_view) { CreateObject("Jar"); });
    Ref<Object> copy;
    // `copy` is a reference that turns empty when its object is destroyed. That it still holds
    // after the frames shows that the copy did not go with its scene.
    CoroutineRunner::InstantiateFrom("Shelf", "Jar", [&](Object& jar) { copy = jar; });
    Run(8);
    EXPECT_TRUE(copy);
    EXPECT_FALSE(FindScene("Shelf"));
}

}  // namespace
}  // namespace pellorin
