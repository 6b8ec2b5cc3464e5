/*
 * Checks the host's physics through its public calls: falling, platforms, events, queries, joints
 * and bodies moved by hand. Each test starts its own physics world and ends it afterwards, builds
 * a scene with Box, and advances it with Run or StepFrame. Many checks ask right after a change
 * without a frame between, since queries have to see the scene as it is now. The last part throws
 * random and invalid values at everything, with a fixed seed so that a failure can be repeated.
 */
#include "host/physics/physics.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <limits>
#include <random>

#include "host/physics/joint.h"
#include "host/physics/rays.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace host {
namespace {

class PhysicsWorld : public testing::Test {
protected:
    void SetUp() override { StartPhysics(); }
    void TearDown() override { EndWorld(); }

    // Counts in seconds of 60 frames and drops a broken frame, so 0.05 makes 3 frames. The time
    // scale isn't considered here.
    static void Run(float seconds) {
        for (int i = 0; i < static_cast<int>(seconds * 60); ++i) {
            StepFrame();
        }
    }
    // With `body` set, the box gets a body that can't turn, so it slides and falls upright and the
    // expected heights stay simple.
    static BoxCollider& Box(std::string_view name, Vec2 place, Vec2 size, bool body = false) {
        Object& object = CreateObject(name);
        object.SetPosition(place);
        if (body) {
            object.Add<Body>().FreezeRotation = true;
        }
        auto& box = object.Add<BoxCollider>();
        box.Size = size;
        return box;
    }
};

// One log for all ears: + for entering a trigger, - for leaving it, ! for a collision, each
// followed by the other's name. Tests clear it before they listen.
std::string heard;
struct Ear : Component {
    void OnTriggerEnter(Collider& other) override { heard += "+" + other.Owner().Name(); }
    void OnTriggerExit(Collider& other) override { heard += "-" + other.Owner().Name(); }
    void OnCollisionEnter(const Contact& contact) override {
        heard += "!" + contact.Other->Owner().Name();
        Normal = contact.Normal;
    }
    Vec2 Normal;
};

TEST_F(PhysicsWorld, ABodyFallsAndRestsOnTheGroundWithoutAGap) {
    Box("ground", {0, -0.5f}, {20, 1});
    Collider& faller = Box("faller", {0, 2}, {1, 1}, true);
    auto& ear = faller.Owner().Add<Ear>();
    heard.clear();
    Run(2);
    // The ground's top is at 0, so the centre of a box 1 high rests at 0.5. The narrow tolerance
    // rules out a visible gap.
    EXPECT_NEAR(faller.Owner().Position().y, 0.5f, 0.006f);
    // One entry means that the body landed once and didn't bounce or lose touch afterwards.
    EXPECT_EQ(heard, "!ground");
    EXPECT_GT(ear.Normal.y, 0.9f);
    std::vector<Contact> contacts;
    faller.OwnBody()->Contacts(contacts);
    EXPECT_EQ(contacts.size(), 1u);
}

TEST_F(PhysicsWorld, OneWayPlatformsCarryFromAboveAndLetThroughFromBelow) {
    Collider& platform = Box("platform", {0, 2}, {4, 0.3f});
    platform.Owner().Add<OneWayPlatform>();
    Collider& jumper = Box("jumper", {0, 0.5f}, {0.5f, 0.5f}, true);
    // From 0.5 this speed carries the box up to about 3.8, well above the platform, whose top is
    // at 2.15. It then lands with its centre at 2.15 + 0.25 = 2.4.
    jumper.OwnBody()->SetVelocity({0, 8});  // just over the top
    Run(0.3f);
    EXPECT_GT(jumper.Owner().Position().y, 2);
    Run(2);
    EXPECT_NEAR(jumper.Owner().Position().y, 2.4f, 0.02f);

    Collider& weak = Box("weak", {1, 0.5f}, {0.5f, 0.5f}, true);
    // This one rises about 1.5, to 2.04, while the platform lies from 1.85 to 2.15. It has to fall
    // back through instead of being caught halfway.
    weak.OwnBody()->SetVelocity({0, 5.5f});  // turns round inside the platform
    Run(1.5f);
    EXPECT_LT(weak.Owner().Position().y, 0);

    // A body that comes a little too low against the platform's end doesn't hang there.
    for (float low : {0.04f, 0.06f, 0.08f}) {
        Object& late = CreateObject("late");
        late.SetPosition({-2.15f, 2.25f - low});
        late.Add<Body>().FreezeRotation = true;
        auto& ball = late.Add<CircleCollider>();
        ball.Size = 0.1f;
        ball.Friction = 1;
        for (int i = 0; i < 30; ++i) {
            // Renews the sideways speed in each frame and leaves the fall alone. Freely, 30 frames
            // would bring the ball from -2.15 to -0.65; one that hangs at the end, at -2, stays
            // short of -1.5.
            ball.OwnBody()->SetVelocity({3, ball.OwnBody()->Velocity().y});
            StepFrame();
        }
        EXPECT_GT(late.Position().x, -1.5f) << low;
        // Taken out of the way, or the next ball would run into it.
        late.SetActive(false);
    }
}

TEST_F(PhysicsWorld, TriggersNoticeSleepingMovedAndSwitchedOffColliders) {
    Collider& area = Box("area", {0, 0}, {2, 2});
    area.IsTrigger = true;
    area.Owner().Add<Ear>();
    Collider& visitor = Box("visitor", {10, 0}, {1, 1}, true);
    // A kinematic body doesn't fall, so the visitor is just where the test puts it.
    visitor.OwnBody()->Kind = BodyKind::Kinematic;
    heard.clear();
    Run(0.1f);
    EXPECT_EQ(heard, "");
    visitor.Owner().SetPosition({0.5f, 0});
    Run(1);
    EXPECT_EQ(heard, "+visitor");
    // A figure that turns round doesn't leave and come back.
    visitor.Owner().SetAngles({0, 180, 0});
    Run(0.1f);
    EXPECT_EQ(heard, "+visitor");
    // No frame follows: switching the object off has to report the leaving at once.
    visitor.Owner().SetActive(false);
    EXPECT_EQ(heard, "+visitor-visitor");
}

TEST_F(PhysicsWorld, MirroredAndTurnedCollidersLieWhereTheyAreSeen) {
    Object& figure = CreateObject("figure");
    figure.Add<Body>().Kind = BodyKind::Kinematic;
    Object& arm = CreateObject("arm", &figure);
    auto& blade = arm.Add<BoxCollider>();
    blade.Offset = {2, 0};
    EXPECT_TRUE(Contains(blade, {2, 0}));
    // Half a turn about the upright axis mirrors the figure, and the blade's offset of 2 goes over
    // to -2. No frame has run before the checks until here.
    figure.SetLocalAngles({0, 180, 0});
    EXPECT_TRUE(Contains(blade, {-2, 0}));
    arm.SetLocalAngles({0, 0, 90});
    EXPECT_TRUE(Contains(blade, {0, 2}));
    arm.SetLocalScale({0, 1, 1});  // flattened by a clip
    Run(0.05f);
    EXPECT_FALSE(Contains(blade, {0, 2}));
    // The negative scale turns the offset to -2, and the arm's quarter turn lays that downwards.
    // The collider also has to come back after it had no width at all.
    arm.SetLocalScale({-1, 1, 1});
    Run(0.05f);
    EXPECT_TRUE(Contains(blade, {0, -2}));
}

TEST_F(PhysicsWorld, ShapesGoAndGrowWithTheirBody) {
    constexpr QueryFilter kSolid{.Triggers = false};
    Object& figure = Box("figure", {0, 0}, {1, 1}, true).Owner();
    figure.SetPosition({5, 0});
    EXPECT_TRUE(HasColliderAt({5.4f, 0}, kSolid));
    EXPECT_FALSE(HasColliderAt({0.4f, 0}, kSolid));
    figure.SetPosition({9, 0});
    // At three times its size the box reaches 1.5 from its centre, up to 10.5, so 10.4 is inside.
    figure.SetLocalScale({3, 3, 1});
    EXPECT_TRUE(HasColliderAt({10.4f, 0}, kSolid));
}

TEST_F(PhysicsWorld, QuestionsSeeThisFramesPlacesAndRespectLayers) {
    Collider& box = Box("box", {5, 0}, {1, 1});
    box.Owner().Layer = 4;
    std::vector<Collider*> found;
    // The circle's lowest point is at 0.4 and the box's top at 0.5, so they just overlap.
    OverlapCircle({5, 0.9f}, 0.5f, found);
    EXPECT_EQ(found.size(), 1u);
    found.clear();
    // The area covers the box, and the mask leaves out its layer alone. Nothing may be found.
    OverlapArea({{4, -1}, {6, 1}}, found, {.Layers = ~(1u << 4)});
    EXPECT_TRUE(found.empty());
    // The direction is 2 long, but the distance is still in units: the box begins at 4.5. The
    // circle below stops at 4, since its radius of 0.5 touches first.
    RayHit hit = CastRay({0, 0}, {2, 0}, 10);
    EXPECT_NEAR(hit.Distance, 4.5f, 0.02f);
    EXPECT_LT(hit.Normal.x, -0.9f);
    EXPECT_NEAR(CastCircle({0, 0}, 0.5f, {1, 0}, 10).Distance, 4, 0.03f);
    box.Owner().SetPosition({0, 5});
    EXPECT_FALSE(CastRay({0, 0}, {1, 0}, 10));
    EXPECT_TRUE(HasColliderAt({0, 5}));
    Collider& other = Box("other", {0, 8}, {1, 1});
    EXPECT_NEAR(Distance(box, other), 2, 0.02f);
    // The box's top is at 5.5 and the other's bottom now at 5.25, so they overlap by 0.25, which
    // is given as a negative distance.
    other.Owner().SetPosition({0, 5.75f});
    EXPECT_NEAR(Distance(box, other), -0.25f, 0.03f);
    Gap gap = GapBetween(box, other);  // `other` would have to go up
    EXPECT_GT(gap.Normal.y, 0.9f);
    EXPECT_NEAR(gap.PointB.y, 5.25f, 0.03f);
    EXPECT_TRUE(AreTouching(box, other));
    EXPECT_NEAR(ClosestPoint(box, {3, 5}).x, 0.5f, 0.02f);
}

TEST_F(PhysicsWorld, BrokenNumbersAndParkedObjectsHarmNobody) {
    Collider& parked = Box("parked", {0, 0}, {1, 1}, true);
    // A box without width and a triangle of almost no area have nothing that a physics shape could
    // be made of. They must simply not be found.
    Collider& flat = Box("flat", {3, 0}, {0, 1});
    auto& tiny = CreateObject("tiny").Add<PolygonCollider>();
    tiny.Points = {{0, 0}, {1e-6f, 0}, {0, 1e-6f}};
    parked.Owner().SetPosition({1e11f, 0});
    Run(0.1f);
    // The object keeps the place the game gave it, to the last digit, even one too far away for
    // physics.
    EXPECT_EQ(parked.Owner().Position().x, 1e11f);
    parked.Owner().SetPosition({std::numeric_limits<float>::quiet_NaN(), 0});
    Run(0.1f);
    parked.Owner().SetPosition({0, -10000});
    Run(0.1f);
    EXPECT_EQ(parked.Owner().Position().y, -10000);
    parked.OwnBody()->SetVelocity({std::numeric_limits<float>::infinity(), 0});
    // A ray without a direction hits nothing, though it starts inside the parked object's old
    // place.
    EXPECT_FALSE(CastRay({0, 0}, {0, 0}, 10));
    EXPECT_FALSE(Contains(flat, {3, 0}));
    // After all this a normal place must be enough to bring the body back, for queries at once and
    // for falling with the next frames.
    parked.Owner().SetPosition({0, 0});
    EXPECT_TRUE(Contains(parked, {0, 0}));
    Run(0.2f);
    EXPECT_LT(parked.Owner().Position().y, -0.05f);  // falls again
}

TEST_F(PhysicsWorld, SeveralRaysFindWhatEachWouldFind) {
    Box("Wall", {3, 0}, {1, 4});
    Box("Step", {2, -1}, {1, 1});
    Box("Roof", {0, 2}, {4, 1});
    // The length of a way is also the ray's reach, so CastRay gets it as its distance. The last
    // way has no length at all.
    const Vec2 ways[] = {{5, 0}, {2.4f, 0}, {3, -1.5f}, {0, 3}, {-4, 0}, {0, 0}};
    for (Vec2 from : {Vec2{}, Vec2{2.1f, -0.9f}}) {  // in the air, and within the step
        RayHit hits[std::size(ways)];
        CastRays(from, ways, hits);
        for (size_t i = 0; i < std::size(ways); ++i) {
            const RayHit one = CastRay(from, ways[i], ways[i].Length());
            EXPECT_EQ(hits[i].Hit, one.Hit) << i;
            EXPECT_NEAR(hits[i].Distance, one.Distance, 1e-4f) << i;
            EXPECT_NEAR((hits[i].Normal - one.Normal).Length(), 0, 1e-4f) << i;
        }
    }
}

// The component destroys its own object while the physics library's event is being handled, so
// nothing of it may be used after DestroyNow.
TEST_F(PhysicsWorld, BodiesAreMadeAndEndedInsideEvents) {
    struct Spawner : Component {
        void OnCollisionEnter(const Contact&) override {
            CreateObject("spawned").Add<Body>();
            DestroyNow(&Owner());
        }
    };
    Box("ground", {0, -1}, {10, 1});
    Box("bomb", {0, 0.5f}, {1, 1}, true).Owner().Add<Spawner>();
    Run(1);
    EXPECT_NE(Find("spawned"), nullptr);
    EXPECT_EQ(Find("bomb"), nullptr);
}

TEST_F(PhysicsWorld, JointsHoldAndComeBack) {
    Collider& bob = Box("bob", {2, 0}, {0.5f, 0.5f}, true);
    // The bob starts level with its anchor and swings down like a pendulum; whatever the angle, it
    // must stay 2 away.
    auto& rod = bob.Owner().Add<DistanceJoint>();
    rod.Distance = 2;
    rod.OtherAnchor = {0, 0};
    Run(0.7f);
    EXPECT_NEAR(bob.Owner().Position().Length(), 2, 0.05f);
    bob.Owner().SetActive(false);
    // Switching the object off and on has to bring back the joint as well, with its old anchor and
    // distance.
    bob.Owner().SetActive(true);
    Run(0.5f);
    EXPECT_TRUE(rod.IsHolding());
    EXPECT_NEAR(bob.Owner().Position().Length(), 2, 0.05f);
    // A joint in use follows new values: the bob is drawn to within 1 of a point that was 10 units
    // from the old anchor.
    rod.OtherAnchor = {10, 0};
    rod.Distance = 1;
    Run(2);
    EXPECT_NEAR((bob.Owner().Position() - Vec3{10, 0}).Length(), 1, 0.05f);
}

TEST_F(PhysicsWorld, BodiesGlideThoughStepsComeUnevenly) {
    Collider& mover = Box("mover", {0, 0}, {1, 1}, true);
    Object& object = mover.Owner();
    mover.OwnBody()->GravityScale = 0;
    mover.OwnBody()->SetVelocity({6, 0});
    Run(0.2f);
    float last = object.Position().x;
    for (int i = 0; i < 30; ++i) {
        StepFrame();
        // 6 units a second are 0.1 a frame. Frames with and without a step of physics must look
        // the same.
        EXPECT_NEAR(object.Position().x - last, 0.1f, 0.002f);
        last = object.Position().x;
        // A turn between two steps doesn't delay the body, and setting its place is exact.
        object.SetAngles({0, i % 2 ? 180.0f : 0.0f, 0});
        EXPECT_TRUE(Contains(mover, {last + 0.3f, 0}));
    }
    Object& ship = CreateObject("ship");
    ship.SetPosition({-20, 5});
    // The object gets a parent and loses it again while it moves. Neither change may cost it a
    // frame's way in the world.
    for (Object* parent : {&ship, static_cast<Object*>(nullptr)}) {
        object.SetParent(parent);
        StepFrame();
        EXPECT_NEAR(object.Position().x - last, 0.1f, 0.002f);
        last = object.Position().x;
    }
    object.SetPosition({50, 0});
    EXPECT_TRUE(Contains(mover, {49.55f, 0}));
    EXPECT_FALSE(Contains(mover, {50.55f, 0}));
    StepFrame();
    // The tolerance leaves room for one frame's motion more or less, as a step may or may not fall
    // into this frame.
    EXPECT_NEAR(object.Position().x, 50.1f, 0.11f);
}

TEST_F(PhysicsWorld, CodeThatHelpsAWalkOnLosesNoWay) {
    Object& walker = Box("walker", {0, 0}, {1, 1}, true).Owner();
    walker.Get<Body>()->GravityScale = 0;
    walker.Get<Body>()->SetVelocity({6, 0});
    for (int i = 0; i < 60; ++i) {
        StepFrame();
        // The helper's push reads the shown position and writes it back. In 60 frames the speed
        // gives 6 and the pushes 3, and neither may swallow the other.
        walker.SetPosition(walker.Position() + Vec3{0.05f, 0});
    }
    EXPECT_NEAR(walker.Position().x, 6 + 3, 0.15f);
}

TEST_F(PhysicsWorld, ABodyBelowAnotherGoesAlongUnlessItMovesItself) {
    Object& ship = Box("ship", {0, 0}, {4, 1}, true).Owner();
    ship.Get<Body>()->GravityScale = 0;
    ship.Get<Body>()->SetVelocity({5, 0});
    Object& sail = CreateObject("sail", &ship);
    sail.SetLocalPosition({0, 3});
    sail.Add<Body>().Kind = BodyKind::Kinematic;
    auto& cloth = sail.Add<BoxCollider>();
    Object& gull = CreateObject("gull", &ship);
    gull.SetLocalPosition({0, 6});
    gull.Add<Body>().Kind = BodyKind::Kinematic;
    gull.Get<Body>()->SetVelocity({0, 200});  // farther in a step than the library lets a body go
    Run(1);
    // The ship has gone 5 units, and the sail's place relative to it is unchanged. The gull moves
    // by itself, so it stays at x = 0 in the world and doesn't go along.
    EXPECT_NEAR(sail.LocalPosition().x, 0, 0.01f);
    EXPECT_TRUE(Contains(cloth, sail.Position().XY()));
    EXPECT_NEAR(gull.Position().x, 0, 0.01f);
    // It rises from 6 by 200 in a second. The tolerance is a little more than the 3.33 it covers
    // in one frame.
    EXPECT_NEAR(gull.Position().y, 206, 4.1f);
}

TEST_F(PhysicsWorld, ACollidersBodyIsTheNearestAbove) {
    Body& left = CreateObject("left").Add<Body>();
    Body& right = CreateObject("right").Add<Body>();
    Object& hat = CreateObject("hat", &left.Owner());
    auto& collider = hat.Add<BoxCollider>();
    EXPECT_EQ(collider.OwnBody(), &left);
    hat.SetParent(&right.Owner());
    EXPECT_TRUE(HasColliderAt({0, 0}));
    EXPECT_EQ(collider.OwnBody(), &right);
    // With the body switched off the collider belongs to none, but it stays in the world and can
    // still be found.
    right.SetEnabled(false);
    EXPECT_EQ(collider.OwnBody(), nullptr);
    EXPECT_TRUE(HasColliderAt({0, 0}));
    right.SetEnabled(true);
    EXPECT_EQ(collider.OwnBody(), &right);
}

TEST_F(PhysicsWorld, OneWaySlopesCarryWhoWalksOverThem) {
    Object& slope = Box("slope", {0, 0}, {4, 0.3f}).Owner();
    slope.SetLocalAngles({0, 0, 30});
    slope.Add<OneWayPlatform>();
    // Its top joins the end of the slope's.
    Vec3 end = slope.ToWorld({2, 0.15f});
    // Placed so that its upper left corner is the slope's upper right one. The walker has to
    // change from one platform to the other at that point.
    Box("flat", {end.x + 3, end.y - 0.15f}, {6, 0.3f}).Owner().Add<OneWayPlatform>();
    Object& walker = Box("walker", {-1, 0.5f}, {0.4f, 0.4f}, true).Owner();
    for (int i = 0; i < 90; ++i) {
        Body& body = *walker.Get<Body>();
        body.SetVelocity({3, body.Velocity().y});
        StepFrame();
    }
    EXPECT_GT(walker.Position().x, end.x + 0.5f);
    EXPECT_NEAR(walker.Position().y, end.y + 0.2f, 0.05f);
}

// Flat ground of boxes, then a hill up and down, cut into columns.
TEST_F(PhysicsWorld, NobodyTripsOverTheSeamsOfTheGround) {
    // The hill begins at x = 14, is 3 high at 20 and ends at 26. Where both sides of a column
    // would be 0 high, a flat tile is laid instead.
    auto height = [](float x) { return std::max(0.0f, 3 - std::abs(x - 20) * 0.5f); };
    for (int i = -2; i < 40; ++i) {
        auto x = static_cast<float>(i);
        if (height(x) + height(x + 1) == 0) {
            Box("tile", {x + 0.5f, -0.5f}, {1, 1});
        } else {
            CreateObject("column").Add<PolygonCollider>().Points = {
                {x, -1}, {x + 1, -1}, {x + 1, height(x + 1)}, {x, height(x)}};
        }
    }
    for (float speed : {1.0f, 3.0f, 8.0f}) {
        Collider& walker = Box("walker", {0, 0.9f}, {0.8f, 1.6f}, true);
        Body& body = *walker.OwnBody();
        body.Friction = 0;
        // Runs for the time in which the walker would cover 36 units unhindered, whatever its
        // speed. It may lose less than 3 of them on the way.
        for (float way = 0; way < 36; way += speed / 60) {
            body.SetVelocity({speed, body.Velocity().y});
            StepFrame();
        }
        EXPECT_GT(walker.Owner().Position().x, 33) << speed;
        EXPECT_NEAR(walker.Owner().Position().y, 0.8f, 0.05f) << speed;
        // The next walker starts from the same place and must not meet this one.
        DestroyNow(&walker.Owner());
    }
}

TEST_F(PhysicsWorld, SettingsMayChangeAtAnyTime) {
    Collider& ground = Box("ground", {0, -0.5f}, {100, 1});
    Object& sledge = Box("sledge", {0, 0.5f}, {1, 1}, true).Owner();
    Body& body = *sledge.Get<Body>();
    body.Friction = 0;
    Run(0.2f);
    body.SetVelocity({5, 0});
    Run(1);
    EXPECT_NEAR(body.Velocity().x, 5, 0.05f);
    body.Friction = -1;  // the collider's own friction again
    Run(2);
    EXPECT_NEAR(body.Velocity().x, 0, 0.01f);
    EXPECT_TRUE(body.IsTouching(ground));
    // 5 seconds of frames are now half a second of game time, in which a body falls 9.81 * 0.5 *
    // 0.5 / 2, or 9.81 / 8.
    SetTimeScale(0.1f, "test");
    float height = sledge.Position().y;
    sledge.Layer = 11;
    sledge.SetLocalScale({-1, 1, 1});  // and turns round in the same moment
    // The sledge's new layer no longer meets the ground's, so it loses its hold and falls through.
    SetLayersMeet(0, 11, false);
    Run(5);
    EXPECT_NEAR(sledge.Position().y - height, -9.81f / 8, 0.05f);
}

// --- Abuse ---

std::mt19937 dice;
// Gives 0 to sides - 1. `sides` must not be 0, because it divides.
int Roll(int sides) {
    return static_cast<int>(dice() % static_cast<unsigned>(sides));
}
// Mostly harmless, now and then absurd.
float AnyNumber() {
    static constexpr std::array kNumbers{0.0f,  1e-7f, 0.01f, 0.5f,   1.0f,  -1.0f,    2.0f,
                                         -3.0f, 30.0f, 5e3f,  -1e11f, 1e30f, INFINITY, NAN};
    // Seven times in eight the choice is among the first nine numbers, up to 30. Otherwise it is
    // among all, including the huge, the infinite and NaN.
    return kNumbers[static_cast<size_t>(Roll(Roll(8) ? 9 : kNumbers.size()))];
}
// The braces fix the order in which the two numbers are drawn, so a seed gives the same places
// everywhere.
Vec2 AnyPlace() {
    return {AnyNumber(), AnyNumber()};
}

// Changes the world from inside the events.
struct Meddler : Component {
    void OnTriggerEnter(Collider& other) override { Meddle(other); }
    void OnTriggerExit(Collider& other) override { Meddle(other); }
    void OnCollisionEnter(const Contact& contact) override { Meddle(*contact.Other); }
    void OnCollisionStay(const Contact&) override { Owner().SetPosition(AnyPlace()); }
    // Does to the other object what is hardest to bear during an event: it vanishes, is switched
    // off, changes its size or loses its parent while the library still reports on it.
    static void Meddle(Collider& other) {
        switch (Roll(5)) {
            case 0:
                return other.SetEnabled(!other.Enabled());
            case 1:
                return DestroyNow(&other.Owner());
            case 2:
                return other.Owner().SetActive(false);
            case 3:
                return other.Owner().SetLocalScale(AnyPlace());
            default:
                return other.Owner().SetParent(nullptr);
        }
    }
};

// Each part is added by its own throw, so there are toys with nothing but a joint, colliders
// without a body, and bodies without a shape.
Object& AnyToy(Object* parent) {
    Object& toy = CreateObject("toy", Roll(2) ? parent : nullptr);
    toy.SetPosition(AnyPlace());
    if (Roll(2))
        toy.Add<Body>().Kind = static_cast<BodyKind>(Roll(3));
    if (Roll(2))
        toy.Add<BoxCollider>().Size = AnyPlace();
    if (!Roll(3))
        toy.Add<CircleCollider>().Size = AnyNumber();
    if (!Roll(3))
        toy.Add<PolygonCollider>().Points = {AnyPlace(), AnyPlace(), AnyPlace(), AnyPlace()};
    if (!Roll(4))
        toy.Add<Meddler>();
    if (!Roll(4))
        toy.Add<OneWayPlatform>();
    if (!Roll(4))
        toy.Add<HingeJoint>();
    if (!Roll(4))
        toy.Add<DistanceJoint>().Distance = AnyNumber();
    return toy;
}

void Change(Object& toy, Object* other) {
    switch (Roll(7)) {
        case 0:
            return toy.SetPosition(AnyPlace());
        case 1:
            return toy.SetLocalScale(AnyPlace());
        case 2:
            return toy.SetLocalAngles({AnyNumber(), AnyNumber() * 180, AnyNumber() * 90});
        case 3:
            // A toy can't go below one of its own descendants, as that would close a circle of
            // parents.
            return other && other->IsBelow(toy) ? void() : toy.SetParent(other, Roll(2));
        case 4:
            return toy.SetActive(!toy.ActiveSelf());
        case 5:
            // Destroys in one of three cases, so toys live long enough to collect several changes.
            return Roll(3) ? void() : DestroyNow(&toy);
        default:
            toy.Layer = Roll(32);
    }
}

void Change(Body& body) {
    switch (Roll(9)) {
        case 0:
            return body.SetVelocity(AnyPlace());
        case 1:
            return body.SetSpin(AnyNumber());
        case 2:
            return body.AddForce(AnyPlace());
        case 3:
            return body.MoveTo(AnyPlace());
        case 4:
            return body.SetEnabled(!body.Enabled());
        case 5:
            body.Mass = AnyNumber();
            break;
        case 6:
            body.Drag = body.GravityScale = body.Friction = AnyNumber();
            break;
        case 7:
            body.Simulated ^= true;
            break;
        default:
            body.FreezeRotation ^= true;
    }
}

// Asks with absurd values and ignores the answers: what counts is that each query returns. Either
// object may be null, and the questions about pairs need a collider on both.
void Ask(Object* one, Object* two) {
    static std::vector<Collider*> found;
    static std::vector<RayHit> hits;
    found.clear();
    hits.clear();
    OverlapCircle(AnyPlace(), AnyNumber(), found);
    OverlapBox(AnyPlace(), AnyPlace(), AnyNumber(), found);
    CastRay(AnyPlace(), AnyPlace(), AnyNumber(), hits);
    CastCircle(AnyPlace(), AnyNumber(), AnyPlace(), AnyNumber());
    Collider *a = one ? one->Get<Collider>() : nullptr, *b = two ? two->Get<Collider>() : nullptr;
    if (a && b) {
        Overlap(*a, found);
        GapBetween(*a, *b);
        ClosestPoint(*a, AnyPlace());
    }
}

// Queries for solid colliders alone work in another way, and must find the same ones as queries for all
// colliders.
void AskAboutGround() {
    const Vec2 place = AnyPlace(), size = AnyPlace();
    std::vector<Collider*> solid, all;
    OverlapBox(place, size, 0, solid, {.Triggers = false});
    OverlapBox(place, size, 0, all);
    // Taking the triggers out of the full answer must leave the other query's answer. Both are
    // sorted, because the order in which colliders are found doesn't matter.
    std::erase_if(all, [](const Collider* collider) { return collider->IsTrigger; });
    std::ranges::sort(solid);
    std::ranges::sort(all);
    EXPECT_EQ(solid, all);
}

// The game may do anything to objects with colliders, but the physics library must only get valid values,
// because it aborts on others.
TEST_F(PhysicsWorld, RandomAbuseHarmsNobody) {
    dice.seed(7);
    // A reference to a destroyed toy turns empty, and the loop then fills its place with a new
    // one. Toys may also end each other inside events.
    std::array<Ref<Object>, 40> toys;
    for (int turn = 0; turn < 8000; ++turn) {
        Ref<Object>& toy = toys[static_cast<size_t>(Roll(toys.size()))];
        Object* other = toys[static_cast<size_t>(Roll(toys.size()))].Get();
        if (!toy) {
            toy = AnyToy(other);
        }
        if (Body* body = toy->Get<Body>()) {
            Change(*body);
        }
        if (Collider* collider = toy->Get<Collider>(); collider && Roll(2)) {
            collider->IsTrigger ^= true;
            collider->Offset = AnyPlace();
            collider->Bounciness = AnyNumber();
        }
        if (Joint* joint = toy->Get<Joint>()) {
            joint->Other = other ? other->Get<Body>() : nullptr;
            joint->Anchor = AnyPlace();
        }
        Change(*toy, other);
        // The change above may have destroyed the toy, so its reference is asked anew here.
        Ask(toy.Get(), other && other->Alive() ? other : nullptr);
        if (!Roll(3)) {
            StepFrame();
            StepFrame();  // one of the two had a step of physics
            AskAboutGround();
        }
    }
}

}  // namespace
}  // namespace host
