/*
 * Checks the animation maths on plain numbers, with no scene: curves, smoothing, angles, counters
 * and turning directions. Most tests compare single results with values worked out by hand. The
 * smoothing functions leave their speed in a variable of the caller, so those tests hand the same
 * velocity back at each step.
 */
#include "host/base/curve.h"

#include <gtest/gtest.h>

#include <cmath>
#include <vector>

#include "host/base/smooth.h"

using namespace host;

TEST(Curve, HoldsItsEndsAndFollowsItsTangents) {
    struct Case {
        const char* Name;
        Curve Shape;
        std::vector<std::pair<float, float>> Points;
    };
    // The linear curve climbs 10 over a time of 2, so 0.5 past its first key it stands at 12.5.
    // The ease follows 3t² - 2t³, which gives 0.15625 at 0.25. An infinite tangent holds a value
    // until the next key, and of two keys at one time the later one counts from that time on.
    const Case cases[] = {
        {"empty", Curve(), {{3, 0}}},
        {"constant", Curve::Constant(2), {{-9, 2}, {9, 2}}},
        {"linear", Curve::Linear(1, 10, 3, 20), {{0, 10}, {1, 10}, {1.5f, 12.5f}, {3, 20}, {4, 20}}},
        {"ease", Curve::EaseInOut(0, 0, 1, 1), {{0.25f, 0.15625f}, {0.5f, 0.5f}, {0.75f, 0.84375f}}},
        {"steps in any order",
         Curve({{1, 5, 0, INFINITY}, {0, 4, 0, INFINITY}, {2, 6}}),
         {{0.99f, 4}, {1, 5}, {1.9f, 5}, {2, 6}}},
        {"two keys at one time", Curve({{0, 0}, {1, 0}, {1, 7}, {2, 7}}), {{0.999f, 0}, {1, 7}, {1.5f, 7}}},
    };
    for (const Case& c : cases) {
        for (auto [time, value] : c.Points) {
            EXPECT_NEAR(c.Shape.At(time), value, 1e-4f) << c.Name << " at " << time;
        }
    }
}

TEST(Smooth, ArrivesWithoutPassingTheTarget) {
    // The longest step exceeds the smoothing time of 0.3 and still must not overshoot.
    for (float dt : {0.001f, 1.0f / 60, 0.5f}) {
        float place = 0, velocity = 0, before = 0;
        for (float time = 0; time < 3; time += dt) {
            place = Smooth(place, 10, velocity, 0.3f, dt);
            ASSERT_GE(place, before) << dt;
            ASSERT_LE(place, 10) << dt;
            before = place;
        }
        EXPECT_NEAR(place, 10, 0.01f) << dt;
    }
}

TEST(Smooth, KeepsToItsMaximumSpeed) {
    Vec2 place, velocity;
    for (int i = 0; i < 60; ++i) {
        Vec2 next = Smooth(place, Vec2{300, 400}, velocity, 0.2f, 0.02f, 5);
        ASSERT_LE(Distance(place, next), 5 * 0.02f + 1e-3f);
        place = next;
    }
    // The limit holds for the length of the move: capping each axis alone would pull this ratio
    // towards 1.
    EXPECT_NEAR(place.x / place.y, 0.75f, 1e-3f);
    EXPECT_GT(place.Length(), 4);
    EXPECT_EQ(Smooth(place, Vec2{}, velocity, 0.2f, 0), place) << "a pause moves nothing";
}

TEST(Angles, TakeTheShortWay) {
    EXPECT_FLOAT_EQ(DeltaAngle(350, 10), 20);
    EXPECT_FLOAT_EQ(DeltaAngle(10, -10), -20);
    EXPECT_FLOAT_EQ(DeltaAngle(0, 540), 180);
    // The short way from 350 to 10 is 20, and three quarters of it make 365: the result isn't
    // wrapped.
    EXPECT_FLOAT_EQ(LerpAngle(350, 10, 0.75f), 365);
    EXPECT_FLOAT_EQ(MoveTowardsAngle(350, 10, 5), 355);
    EXPECT_FLOAT_EQ(MoveTowardsAngle(350, 10, 30), 10);
    float velocity = 0;
    EXPECT_GT(SmoothAngle(350, 10, velocity, 0.2f, 0.02f), 350);
}

TEST(Counting, RepeatsAndSwings) {
    EXPECT_FLOAT_EQ(Repeat(7, 3), 1);
    EXPECT_FLOAT_EQ(Repeat(-1, 3), 2);
    EXPECT_FLOAT_EQ(PingPong(4, 3), 2);
    EXPECT_FLOAT_EQ(PingPong(-1, 3), 1);
    EXPECT_FLOAT_EQ(MoveTowards(1.0f, 3.0f, 0.5f), 1.5f);
    EXPECT_FLOAT_EQ(MoveTowards(1.0f, 3.0f, -0.5f), 0.5f);
    EXPECT_EQ(MoveTowards(Vec2{0, 0}, Vec2{3, 4}, 10), (Vec2{3, 4}));
}

TEST(SlerpDirection, TurnsWithoutShrinking) {
    struct Case {
        Vec2 From, To, Half;
    };
    const float r = std::sqrt(0.5f);
    // Length and direction blend separately: lengths 2 and 4 at a right angle meet at length 3 and
    // 45 degrees. Opposite directions have no shorter way and turn counterclockwise here.
    for (auto [from, to, half] :
         {Case{{1, 0}, {0, 1}, {r, r}}, Case{{2, 0}, {0, 4}, {3 * r, 3 * r}}, Case{{1, 0}, {-1, 0}, {0, 1}},
          Case{{1, 0}, {3, 0}, {2, 0}}, Case{{0, 0}, {4, 0}, {2, 0}}}) {
        Vec2 found = SlerpDirection(from, to, 0.5f);
        EXPECT_NEAR(Distance(found, half), 0, 1e-4f)
            << from.x << " " << from.y << " to " << to.x << " " << to.y;
    }
}
