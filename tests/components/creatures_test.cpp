#include "components/creatures.h"

#include <gtest/gtest.h>

#include "components/contacts.h"
#include "components/delayed_triggers.h"
#include "components/rigid_motion.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev {
namespace {

class CreaturesAndSwitches : public HostTest {
protected:
    static void Run(float seconds) {
        for (int i = 0; i < std::lround(seconds / kFrameSeconds); ++i) {
            StepFrame();
        }
    }
    static Object& Off(const char* name) {
        Object& object = CreateObject(name);
        object.SetActive(false);
        return object;
    }
};

TEST_F(CreaturesAndSwitches, ACreatureFallsWalksToItsGoalAndStandsThere) {
    Object& ground = CreateObject("Ground");
    ground.Add<BoxCollider>().Size = {40, 1};
    Object& goal = CreateObject("Goal");
    goal.SetPosition({6, 0, 0});
    Object& object = Off("Creature");
    object.SetPosition({0, 2, 0});
    object.Add<CharacterController>();
    auto& creature = object.Add<RedevCreatureCcr>();
    creature.targetPersitant = goal;
    object.SetActive(true);
    Run(1.5f);
    EXPECT_NEAR(object.Position().y, 1, 0.05f);
    EXPECT_NEAR(creature.speedNow(), 3, 0.01f);
    EXPECT_NEAR(creature.walkRate(), 1, 0.01f);
    Run(2);
    EXPECT_NEAR(object.Position().x, 6, creature.stepMin);
    EXPECT_EQ(creature.speedNow(), 0);
}

TEST_F(CreaturesAndSwitches, AThrownBodyCreatureNeverFallsAndFrictionStopsIt) {
    Object& object = Off("Creature");
    auto& creature = object.Add<RedevCreatureRigidbody>();
    creature.rig = object.Add<Body>();
    creature.vecForce = {0.5f, 5, 0};
    object.SetActive(true);
    for (int i = 0; i < 120; ++i) {
        StepFrame();
        ASSERT_GE(creature.vecForce.y, 0);
    }
    EXPECT_EQ(creature.vecForce.y, 0);
    object.Add<RedevCreatureFriction>().creature = creature;
    Run(0.6f);
    EXPECT_EQ(creature.vecForce, Vec3{});
}

TEST_F(CreaturesAndSwitches, AFollowerNeedsASecondButNoMoreThanItsSpeed) {
    Object& target = CreateObject("Target");
    Object& object = Off("Follower");
    object.Add<Body>().GravityScale = 0;
    auto& follower = object.Add<RedevRigidFollow>();
    follower.target = target;
    follower.speed = 5;
    object.SetActive(true);
    for (auto [x, speed] : {std::pair{10.0f, 5.0f}, {2.0f, 2.0f}}) {
        target.SetPosition({x, 0, 0});
        object.SetPosition({});
        follower.Start();
        follower.FixedUpdate(0.02f);
        EXPECT_NEAR(object.Get<Body>()->Velocity().x, speed, 0.001f);
    }
}

TEST_F(CreaturesAndSwitches, ADelayedSwitchCanBeCalledOff) {
    Object& target = CreateObject("Target");
    Object& object = Off("Switch");
    auto& activator = object.Add<RedevActivator>();
    activator.findTarget = "Target";
    activator.delay = 1;
    activator.noise = 0.5f;
    activator.cancelInvoke = true;
    object.SetActive(true);
    Run(0.9f);
    object.SetActive(false);
    Run(2);
    EXPECT_TRUE(target.IsActive());
    object.SetActive(true);
    Run(0.9f);
    EXPECT_TRUE(target.IsActive());
    Run(0.7f);
    EXPECT_FALSE(target.IsActive());
}

TEST_F(CreaturesAndSwitches, APulseSwitchesThereAndBack) {
    Object& target = Off("Target");
    auto& enabled = target.Add<RedevActivator>();  // switches the target the other way each time
    enabled.toggle = true;
    auto& activator = CreateObject("Switch").Add<RedevActivator>();
    activator.target = target;
    activator.toggle = activator.trigger = true;
    activator.execute();
    EXPECT_FALSE(target.IsActive());
    EXPECT_TRUE(enabled.target);  // it was awake for a moment
}

TEST_F(CreaturesAndSwitches, AMessageIsRepeatedWhileItsSenderIsOn) {
    Object& target = Off("Target");
    auto& scale = target.Add<RedevRandomScale>();
    target.SetActive(true);
    StepFrame();
    EXPECT_EQ(target.LocalScale(), (Vec3{1, 1, 1}));
    scale.orin = {2, 2, 2};
    Object& object = Off("Repeater");
    auto& repeater = object.Add<RedevRepeater>();
    repeater.target = scale;
    repeater.length = 2;
    object.SetActive(true);
    Run(1.1f);
    EXPECT_EQ(target.LocalScale(), (Vec3{2, 2, 2}));
    scale.orin = {3, 3, 3};
    Run(1);
    EXPECT_EQ(target.LocalScale(), (Vec3{3, 3, 3}));
    scale.orin = {4, 4, 4};
    Run(2);
    EXPECT_EQ(target.LocalScale(), (Vec3{3, 3, 3}));
}

TEST_F(CreaturesAndSwitches, ALookAllAroundMovesItsTargetToTheOrigin) {
    Object& seen = CreateObject("Seen");
    seen.SetPosition({10, 0, 0});
    seen.Add<BoxCollider>();
    Object& mark = CreateObject("Mark");
    mark.SetPosition({3, 3, 0});
    Object& light = Off("Light");
    Object& object = Off("Eye");
    object.SetPosition({9, 0, 0});
    auto& look = object.Add<RedevPhysicsCast>();
    look.probe = {.distance = 0, .radius = 2, .layermask = kAllLayers};
    look.target = mark;
    look.filter = true;  // rejects all colliders, but the hit still counts
    look.onHiting = {light};
    object.SetActive(true);
    EXPECT_TRUE(look.isHit());
    EXPECT_TRUE(look.colliders().empty());
    EXPECT_EQ(mark.Position(), Vec3{});
    EXPECT_TRUE(light.IsActive());
    object.SetPosition({-9, 0, 0});
    StepFrame();
    EXPECT_FALSE(light.IsActive());
}

TEST_F(CreaturesAndSwitches, AMessageTellsWhoMetWhom) {
    struct Bell : Component {
        Ref<Object> Guest, Door;
        void Fields(FieldList& fields) override { fields.Method("onHit", &Bell::Ring); }
        void Ring(const EventArgument& visit) {
            Guest = visit.Target;
            Door = visit.From;
        }
    };
    auto& bell = CreateObject("Bell").Add<Bell>();
    auto& door = CreateObject("Door").Add<RedevColliderTriggerMsg>();
    door.target = bell.Owner();
    door.include = {"Guest"};
    door.execute(CreateObject("Thief").Add<BoxCollider>(), "trigger");
    EXPECT_FALSE(bell.Guest);
    Object& guest = CreateObject("Guest 2");
    door.execute(guest.Add<BoxCollider>(), "trigger");
    EXPECT_EQ(bell.Guest.Get(), &guest);
    EXPECT_EQ(bell.Door.Get(), &door.Owner());
}

TEST_F(CreaturesAndSwitches, ABodyRisesThroughAPlatformWhoseZoneItIsIn) {
    Object& platform = CreateObject("Platform");
    auto& solid = platform.Add<BoxCollider>();
    solid.Size = {4, 0.5f};
    Object& zone = Off("Zone");
    auto& area = zone.Add<BoxCollider>();
    area.IsTrigger = true;
    area.Size = {4, 2};
    zone.SetPosition({0, -1, 0});
    zone.Add<RedevOnewayPlatformTrigger>().platformSolid = solid;
    zone.SetActive(true);
    Object& ball = Off("Ball");
    ball.SetPosition({0, -3, 0});
    ball.Add<CircleCollider>().Size = 0.2f;
    auto& body = ball.Add<Body>();
    ball.Add<RedevOnewayPlatformRigidbody>();
    ball.SetActive(true);
    body.SetVelocity({0, 10});
    Run(3);
    EXPECT_NEAR(ball.Position().y, 0.45f, 0.05f);  // has come up through the platform, and lies on it
}

}  // namespace
}  // namespace redev
