/*
 * Checks the ground test at the feet, and how hero, camera and room limit each other. Colliders
 * and components are made by hand, and StepFrame lets them take effect before the results are
 * read. In the second test the parts build on each other: the camera's markers hold the hero, then
 * the controller moves the camera, and at last a room holds the camera back.
 */
#include "world/ground_checks.h"

#include <gtest/gtest.h>

#include "combat/defensive.h"
#include "components/camera_prisoner.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/camera_controller.h"
#include "stand_ins.h"

namespace redev::quastel {
namespace {

// Moves its object for real but keeps its speed in a plain field, so a test can read exactly what
// was written to it.
struct Faller : StandInHero {
    Vec2 Speed{1, 5};
    void SetWorldPosition(Vec2 position) override { Owner().SetPosition(position); }
    Vec2 Velocity() const override { return Speed; }
    void SetVelocity(Vec2 velocity) override { Speed = velocity; }
};

class GroundChecks : public testing::Test {
protected:
    void SetUp() override { StartHost(); }
    void TearDown() override {
        // Cleared before the world ends, so that the static pointer never outlasts the hero's
        // object.
        IHero::Instance = nullptr;
        EndWorld();
    }
    static Collider& Box(Vec2 place, Vec2 size) {
        Object& object = CreateObject("Box");
        object.SetPosition(place);
        auto& box = object.Add<BoxCollider>();
        box.Size = size;
        return box;
    }
};

TEST_F(GroundChecks, FeetTellPlatformsFromSolidGround) {
    Collider& platform = Box({0, 0}, {4, 0.2f});
    platform.Owner().Add<OneWayPlatform>();
    CreateObject("Platforms").Add<OneWayColliders>();
    StepFrame();
    EXPECT_TRUE(OneWayColliders::IsOneWayPlatform(platform));
    // The feet span 0.05 to 0.15 in height and the platform ends at 0.1, so they overlap by 0.05.
    // The floor added below ends at 0.1 as well.
    Collider& feet = Box({0, 0.1f}, {0.2f, 0.1f});
    feet.IsTrigger = true;
    GroundChecker checker;
    checker.Collider = feet;
    EXPECT_TRUE(checker.Check());
    checker.IncludingOneWay = false;
    EXPECT_FALSE(checker.Check());
    Collider& floor = Box({0, -0.2f}, {4, 0.6f});
    EXPECT_TRUE(checker.Check());
    EXPECT_EQ(checker.TheGroundCollider(), &floor);
    feet.Owner().SetPosition({0, 5});
    EXPECT_FALSE(checker.Check());
    EXPECT_EQ(checker.TheGroundCollider(), &floor);  // remembered
}

TEST_F(GroundChecks, TheHeroStaysInTheViewAndTheViewInItsRoom) {
    Object& camera = CreateObject("Camera");
    auto& clamp = camera.Add<ClampHeroInsideCamera>();
    Object &high = CreateObject("TopRight", &camera), &low = CreateObject("LeftBot", &camera);
    high.SetLocalPosition({4, 3});
    low.SetLocalPosition({-4, -3});
    clamp.TopRightMarker = high;
    clamp.LeftBotMarker = low;
    auto& hero = CreateObject("Hero").Add<Faller>();
    IHero::Instance = hero;
    hero.Owner().SetPosition({10, 9});
    StepFrame();
    // The hero may stand 0.2 beyond the marker at 4, but in height he stops right at 3.
    EXPECT_NEAR(hero.WorldPosition().x, 4.2f, 0.001f);
    EXPECT_EQ(hero.WorldPosition().y, 3);
    // Only the upward speed of 5 is taken away; the sideways speed stays.
    EXPECT_EQ(hero.Speed, (Vec2{1, 0}));
    EXPECT_FALSE(clamp.InRange({4, 0}));

    auto& controller = camera.Add<CameraController>();
    controller.Target = CreateObject("Target");
    controller.Clamper = clamp;
    controller.Target->SetPosition({10, 0.9f});
    StepFrame();
    EXPECT_NEAR(camera.Position().x, 2, 0.001f);
    EXPECT_EQ(camera.Position().y, 0);  // the hero is still within the band
    auto& room = CreateObject("Room").Add<CameraPrisoner>();
    room.BottomLeft = {-5, -10};
    room.TopRight = {5, 10};
    StepFrame();
    // The right marker is 4 from the camera's middle and the room ends at 5, so the camera may go
    // no further than 5 - 4 = 1 and is drawn back from 2.
    EXPECT_NEAR(camera.Position().x, 1, 0.001f);
}

}  // namespace
}  // namespace redev::quastel
