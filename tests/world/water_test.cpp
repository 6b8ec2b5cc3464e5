/*
 * Follows a body through a pond: it falls in, is slowed, leaves bubbles and is taken out again.
 * The manager with its splashes and bubbles is made before the diver, and each later check builds
 * on where the earlier steps left the diver.
 */
#include "world/water.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

TEST(Water, WhoFallsInIsHeldBackAndSplashesOnce) {
    StartHost();
    Object& pond = CreateObject("Pond");
    pond.Layer = 4;
    auto& water = pond.Add<BoxCollider>();
    water.IsTrigger = true;
    water.Size = {10, 10};
    auto& manager = CreateObject("Manager").Add<WaterCheckerManager>();
    for (int i = 0; i < 2; ++i) {
        manager.FxWaterSplash.Instances.emplace_back(CreateObject("Splash").Add<Fx>());
    }
    manager.BubbleUnderWaterDash = CreateObject("Bubbles").Add<Particles>();
    // Stopped at first, so bubbles counted later must come from the diver's time in the water.
    manager.BubbleUnderWaterDash->Stop();
    Object& diver = CreateObject("Diver");
    diver.SetPosition({0, 8, 0});
    auto& body = diver.Add<Body>();
    auto& box = diver.Add<BoxCollider>();
    auto& checker = diver.Add<WaterChekerComponent>();
    checker.Rigidbody = body;
    checker.MovingCollider = box;
    checker.BreathPosition = diver;
    float fastest = 0;
    // The time limit ends the loop even if the water is never noticed; the ASSERT then reports it.
    while (!checker.TheWater && Time().Now < 3) {
        // Read before the step, so it holds the speed of the fall just before the water slows it.
        // A fall at 8 should go on at about 1.
        fastest = std::max(fastest, -body.Velocity().y);
        StepFrame();
    }
    ASSERT_EQ(checker.TheWater.Get(), &water);
    EXPECT_NEAR(-body.Velocity().y, fastest / 8, 0.4f);
    EXPECT_EQ(body.GravityScale, 0.5f);
    // The pond is 10 high around zero, so its surface lies at 5.
    EXPECT_NEAR(manager.FxWaterSplash.Instances[1]->Owner().Position().y, 5, 0.02f);  // at the surface
    EXPECT_TRUE(WaterChecker::IsInWater({0, 0}));
    int bubbles = 0;
    for (int i = 0; i < 150; ++i) {
        StepFrame();
        // Keeps the highest count, as bubbles may be gone again by the last frame.
        bubbles = std::max(bubbles, manager.BubbleUnderWaterDash->Count());
    }
    EXPECT_GT(bubbles, 0);
    // A fish that is in the water from the start hasn't fallen in.
    Object& fish = Copy(diver);
    fish.SetPosition({3, 0, 0});
    StepFrame();
    StepFrame();
    EXPECT_TRUE(fish.Get<WaterChekerComponent>()->TheWater);
    for (const auto& splash : manager.FxWaterSplash.Instances) {
        // The diver's splash is near 0, so one made for the fish at 3 would show here.
        EXPECT_LT(splash->Owner().Position().x, 1);
    }
    diver.SetPosition({0, 20, 0});
    StepFrame();
    StepFrame();
    EXPECT_FALSE(checker.TheWater);
    EXPECT_EQ(body.Drag, 0);
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
