/*
 * Hangs two kinds of rope between a head and a tail and checks their shape, their spare parts and
 * how they take odd input. The fixture's Run calls the rope's Update by hand after each frame, as
 * the rope is a plain local object here. NodesCount says how many nodes are in use; links or
 * bodies beyond that stay in existence but are put aside.
 */
#include "components/ropes.h"

#include <gtest/gtest.h>

#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev {
namespace {

constexpr float kBroken = std::numeric_limits<float>::quiet_NaN();

class Ropes : public HostTest {
protected:
    static void Run(Rope& rope, int frames) {
        for (int i = 0; i < frames; ++i) {
            StepFrame();
            rope.Update();
        }
    }
};

TEST_F(Ropes, AChainHangsBetweenItsEndsAndIsPutAway) {
    RopeSimple rope(CreateTemplate("Link"));
    rope.SetRadius(0.5f);
    rope.Head = {0, 5};
    rope.Tail = {2, 5};
    rope.SetAllPosition(rope.Head);
    rope.NodesCount = 5;
    Run(rope, 300);
    EXPECT_LT(rope.GetNodePosition(2).y, 4.6f);
    Vec2 before = rope.Head;
    for (int i = 0; i < 5; ++i) {
        EXPECT_LT(Distance(before, rope.GetNodePosition(i)), 0.7f) << i;
        before = rope.GetNodePosition(i);
    }
    auto link = [&](size_t i) { return rope.NodesTransform()[i]->Position(); };
    // Links sit between neighbours, so 5 nodes use 6 links: link 5 is halfway from the last node
    // to the tail, and link 6 is spare.
    EXPECT_NEAR(Distance(link(5).XY(), (before + rope.Tail) / 2), 0, 0.001f);
    EXPECT_EQ(link(6), rope.OuterSpace);

    // A head that isn't a number is ignored, and the rope still hangs from {0, 5}. DownLeft.y acts
    // as a floor for the nodes.
    rope.Head = {kBroken, 0};
    rope.DownLeft.y = 4.8f;
    Run(rope, 10);
    EXPECT_LT(Distance(rope.GetNodePosition(0), {0, 5}), 0.7f);
    EXPECT_GE(rope.GetNodePosition(2).y, 4.8f);

    rope.Hide();
    EXPECT_GT(link(0).x, kParkingDistance);
    rope.NodesCount = 0;
    Run(rope, 1);
    EXPECT_GT(link(0).x, kParkingDistance);
    EXPECT_EQ(rope.GetNodePosition(60), Vec2{});
}

TEST_F(Ropes, ANodeBetweenDistantEndsKeepsToTheTail) {
    RopeSimple rope(CreateTemplate("Link"));
    rope.Head = {0, 0};
    rope.Tail = {10, 0};
    rope.NodesCount = 1;
    Run(rope, 30);
    // One node can't be near both ends when they are 10 apart; it settles one radius from the
    // tail.
    EXPECT_NEAR(Distance(rope.GetNodePosition(0), rope.Tail), rope.Radius(), 0.001f);
}

TEST_F(Ropes, ARopeOfBodiesHoldsTogetherAndUsesNoMoreThanItHas) {
    Object& node = CreateTemplate("Node");
    node.Add<Body>();
    node.Add<CircleCollider>().Size = 0.05f;
    // The joints are 0.4 apart, so four bodies make 1.6 units of rope over a gap of 1 and must
    // sag.
    node.Add<HingeJoint>().Anchor = {0, 0.2f};
    node.Add<HingeJoint>().Anchor = {0, -0.2f};
    RopeRigidboy rope;
    rope.NodePrefab = node;
    rope.Initialize();
    rope.Head = {0, 3};
    rope.Tail = {1, 3};
    rope.NodesCount = 4;
    Run(rope, 300);
    std::vector<Body*> bodies;
    CollectAll(bodies);
    ASSERT_EQ(bodies.size(), 10u);
    EXPECT_NEAR(Distance(bodies[0]->Owner().ToWorld({0, 0.2f, 0}).XY(), rope.Head), 0, 0.05f);
    EXPECT_NEAR(Distance(bodies[3]->Owner().ToWorld({0, -0.2f, 0}).XY(), rope.Tail), 0, 0.05f);
    EXPECT_LT(bodies[1]->Owner().Position().y, 2.8f);
    EXPECT_FALSE(bodies[4]->Simulated);
    // Twelve are asked for but 10 bodies exist, so the count itself is cut to 10.
    rope.NodesCount = 12;
    Run(rope, 2);
    EXPECT_EQ(rope.NodesCount, 10);
    EXPECT_TRUE(bodies[9]->Simulated);
}

}  // namespace
}  // namespace redev
