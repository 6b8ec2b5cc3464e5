/*
 * Checks counters that are fed time by hand, and delayed calls and waits that advance with the
 * frames of a running world. The fixture loads a scene first, because some routines end with their
 * scene, and turns seconds into whole frames. Tests then let time pass in steps that stop shortly
 * before and after a deadline.
 */
#include "framework/timers.h"

#include <gtest/gtest.h>

#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace redev {
namespace {

struct Bell : Counter {
    int Rung = 0;
    void Timesup() override { ++Rung; }
};

struct Timers : testing::Test {
    void SetUp() override {
        RegisterScene("kitchen", [](std::string_view) {});
        LoadScene("kitchen");
        Pass(kFrameSeconds);
    }
    void TearDown() override { EndWorld(); }
    static void Pass(float seconds) {
        // Rounding to the nearest count keeps a small float error in the division from losing a
        // frame.
        for (int frames = std::lround(seconds / kFrameSeconds); frames > 0; --frames) {
            StepFrame();
        }
    }
};

TEST(Counter, RingsOnceWhenItsTimeHasPassed) {
    Bell bell;
    bell.Update(1);
    EXPECT_FALSE(bell.Running());
    bell.Start(2);
    bell.Update(1.5f);
    EXPECT_TRUE(bell.Running());
    EXPECT_EQ(bell.Rung, 0);
    // 1.5 + 0.5 reaches the 2 seconds exactly, which is enough to ring. The 5 seconds after that
    // must not ring again.
    bell.Update(0.5f);
    bell.Update(5);
    EXPECT_FALSE(bell.Running());
    EXPECT_EQ(bell.Rung, 1);
    // A time of zero doesn't ring in Start but in the next Update, even if no time passes in it.
    bell.Start(0);
    bell.Update(0);
    EXPECT_EQ(bell.Rung, 2);
}

TEST(Counter, ABehaviourRestsWhileItsTimeRuns) {
    TimeBehaviour jump(3);
    IBehaviour& behaviour = jump;
    EXPECT_TRUE(behaviour.Ready() && !behaviour.Caster());
    jump.Start(1);
    jump.Update(0.5f);
    EXPECT_FALSE(behaviour.Ready());
    jump.Update(0.6f);
    EXPECT_TRUE(behaviour.Ready());
    EXPECT_EQ(behaviour.Index(), 3);
}

TEST_F(Timers, OnlyTheLastOfSeveralDelayedCallsComes) {
    Component& cook = CreateObject("Cook").Add<CoroutineProxy>();
    Component& guest = CreateObject("Guest").Add<CoroutineProxy>();
    std::string calls;
    auto serve = [&] { calls += "s"; };
    auto leave = [&] { calls += "l"; };
    RedevCoroutine::Invoke(cook, "Serve", serve, 1);
    RedevCoroutine::Invoke(cook, "Leave", leave, 1);
    RedevCoroutine::Invoke(guest, "Leave", leave, 1);
    Pass(0.5f);
    // Calling again under the same name starts the second anew, so "Serve" is due at 1.5 seconds:
    // nothing at 1.3, and a single call by 2.3. Cancelling ends the cook's "Leave", and the
    // guest's goes with its destroyed owner.
    RedevCoroutine::Invoke(cook, "Serve", serve, 1);
    RedevCoroutine::Cancel(cook, "Leave");
    Destroy(&guest.Owner());
    Pass(0.8f);
    EXPECT_EQ(calls, "");
    Pass(1);
    EXPECT_EQ(calls, "s");
}

TEST_F(Timers, WaitsFollowTheirOwnClock) {
    SetTimeScale(0, "test");
    RoutineHandle real = RedevCoroutine::WaitForRealtimeSeconds(1);
    // With the world's time stopped this wait stands still whatever its own factor. Once time
    // runs, 0.6 seconds at factor 2 count as 1.2 and end it.
    RoutineHandle local = RedevCoroutine::WaitForLocalTimeScale(1, [] { return 2.0f; });
    // A condition that already holds and a wait of zero are over at once, without a frame.
    EXPECT_FALSE(RedevCoroutine::Wait([] { return true; }).Running());
    EXPECT_FALSE(RedevCoroutine::WaitForRealtimeSeconds(0).Running());
    Pass(0.9f);
    EXPECT_TRUE(real.Running());
    Pass(0.2f);
    EXPECT_FALSE(real.Running());
    EXPECT_TRUE(local.Running());
    SetTimeScale(1, "test");
    Pass(0.6f);
    EXPECT_FALSE(local.Running());
}

TEST_F(Timers, TheSceneEndsItsOwnRoutinesAndNoOthers) {
    // This routine never ends by itself, so a handle that no longer runs must have been stopped
    // from outside.
    auto endless = []() -> Routine {
        for (;;) {
            co_await NextFrame{};
        }
    };
    RoutineHandle lasting = CoroutineProxy::Start(endless);
    RoutineHandle local = RedevCoroutine::Coroutine(endless);
    LoadScene("kitchen");
    Pass(0.1f);
    EXPECT_TRUE(lasting.Running());
    EXPECT_FALSE(local.Running());
    // Replace also works on a handle whose routine has ended, and leaves the new one in it.
    RedevCoroutine::Replace(local, endless);
    EXPECT_TRUE(local.Running());
}

}  // namespace
}  // namespace redev
