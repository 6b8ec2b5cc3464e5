/*
 * Pins down the conventions of the geometry helpers: which way angles turn, who wins a tie, what a
 * countdown keeps and where a throw lands. Most checks are plain arithmetic; the last two tests
 * also need gravity or a world with a camera and canvas. There is no fixture, so those two call
 * EndWorld themselves.
 */
#include "framework/geometry.h"

#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host/input/devices.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"

namespace redev {
namespace {

void ExpectNear(Vec3 a, Vec3 b) {
    EXPECT_LT(Distance(a, b), 1e-4f) << a.x << " " << a.y << " " << a.z;
}

TEST(Geometry, TurnsDirections) {
    EXPECT_FLOAT_EQ(Degree({-1, 0}), 180);
    ExpectNear(Rotate({1, 0}, 90), Vec2{0, 1});
    // Takes radians and turns the other way from Rotate: a quarter turn about +z leads to -y, not
    // +y.
    ExpectNear(rotateVec({1, 0, 0}, {0, 0, 1}, kPi / 2), {0, -1, 0});
    struct {
        Vec2 Direction;
        bool Right;
        // Facing left is a half turn about y, after which the tilt is measured as if facing right,
        // so (-1, 1) gives 45 and not 135.
        Vec3 Expected;
    } cases[] = {{{1, 1}, true, {0, 0, 45}},
                 {{1, -1}, true, {0, 0, -45}},
                 {{-1, 1}, false, {0, 180, 45}},
                 {{0, 0}, true, {0, 0, 0}}};
    for (auto& c : cases) {
        ExpectNear(MirrorEulerAngles(c.Direction, c.Right), c.Expected);
    }
}

TEST(Geometry, KeepsPlacesInReach) {
    Vec2 places[]{{5, 0}, {1, 0}, {-1, 0}};
    // (1, 0) and (-1, 0) are equally near, and the earlier one wins. With no places, the point
    // itself comes back.
    EXPECT_EQ(GetNearest(places, {}), (Vec2{1, 0}));
    EXPECT_EQ(GetNearest({}, {3, 4}), (Vec2{3, 4}));
    struct {
        Vec2 TopRight, BottomLeft, Expected;  // of the small area around (5, 5), within 0 to 10
    } cases[] = {{{6, 6}, {4, 4}, {5, 5}}, {{6, 6}, {-2, 4}, {7, 5}}, {{16, 16}, {-5, -5}, {-1, 10}}};
    // The second area sticks out by 2 on the left, so x goes from 5 to 7. The third is too big for
    // the bounds: x follows the right edge, 5 - 6 = -1, and y the bottom edge, 5 + 5 = 10.
    for (auto& c : cases) {
        EXPECT_EQ(Clamp({5, 5}, c.TopRight, c.BottomLeft, {10, 10}, {0, 0}), c.Expected);
    }
}

TEST(Geometry, CountdownsDifferInWhatIsLeftOver) {
    float once = 0.05f, loop = 0.05f, repeat = 0.05f;
    EXPECT_TRUE(IsTimesUp(once, 0.1f));
    EXPECT_FALSE(IsTimesUp(once, 0.1f));
    EXPECT_FLOAT_EQ(once, -0.05f);
    EXPECT_TRUE(IsTimesUpLoop(loop, 1, 0.1f));
    // The overrun is carried into the next round, 0.05 - 0.1 + 1 = 0.95, while RepeatCounterUpdate
    // below drops it and starts from a full 1.
    EXPECT_FLOAT_EQ(loop, 0.95f);
    EXPECT_TRUE(RepeatCounterUpdate(repeat, 1, 0.1f));
    EXPECT_EQ(repeat, 1);
}

TEST(Geometry, AThrowComesDownWhereItShould) {
    SetGravity({0, -10});
    // Rising at 10 against a gravity of 10, the throw is back at its height after 2 s, so 4 units
    // across need a speed of 2.
    ExpectNear(CalculateInitialVelocity({}, {4, 0, 0}, 10), {2, 10, 0});
    ExpectNear(CalculateInitialVelocity({}, {4, 0, 0}, 10, 2), {4, 10, 0});
    ExpectNear(CalculateInitialVelocity({}, {0, 3, 0}, 10), {0, 10, 0});
    EndWorld();
}

TEST(Geometry, AnElementLiesOverAPlaceOfTheWorld) {
    Camera& camera = CreateObject("Camera").Add<Camera>();
    Object& canvas = CreateObject("Canvas");
    Rect& filling = canvas.Add<Rect>();
    filling.SetSize({640, 360});
    Rect& item = CreateRect("Item", &canvas);
    WorldToLocalScaledAnchoredPosition(camera.Owner().Position(), camera, item, filling);
    ExpectNear(item.AnchoredPosition(), Vec2{320, 180});
    // The anchor has been moved to the canvas's corner, which is why its middle reads as (320,
    // 180).
    EXPECT_EQ(item.AnchorMax(), Vec2{});
    Devices().MoveMouse(kScreenSize / 2);
    ReadInput(0);
    ExpectNear(MousePositionToAnchoredPosition(filling), Vec2{320, 180});
    ExpectNear(MousePositionRay(camera).Direction, {0, 0, 1});
    EndWorld();
}

}  // namespace
}  // namespace redev
