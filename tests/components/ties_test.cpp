/*
 * Checks components that tie the place or angle of one object to others. Mostly a test moves the
 * target, lets frames pass until the follower has settled, and compares positions with a small
 * tolerance. The arrow is different: its Update is called directly after the velocity is set, so
 * no physics step comes between.
 */
#include "components/ties.h"

#include <gtest/gtest.h>

#include "components/ik.h"
#include "components/placement.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "monsters/health_bar.h"

namespace redev {
namespace {

class Constraints : public HostTest {};

TEST_F(Constraints, AChaserStopsWhenItsTargetIsGone) {
    Object& source = CreateObject("Source");
    source.SetPosition({10, 0, 0});
    auto& chaser = CreateObject("Chaser").Add<RedevConstraintPositionLerp>();
    chaser.position = source;
    int lost = 0;
    chaser.onLosingPosition.push_back([&](RedevConstraintPosition&) { ++lost; });
    Run(2);
    // The default rate covers a fifth of the remaining way per frame: from 0 to 2, then 2 + 0.2 *
    // 8 = 3.6.
    EXPECT_NEAR(chaser.Owner().Position().x, 3.6f, 0.001f);
    // A rate above 1 must not overshoot: taken as it is, it would lead to 3.6 + 1.5 * 6.4 = 13.2.
    chaser.rate = 1.5f;
    Run(1);
    EXPECT_EQ(chaser.Owner().Position().x, 10);
    DestroyNow(&source);
    Run(3);
    // Three frames pass but the loss is told once, as the chaser switches itself off.
    EXPECT_EQ(lost, 1);
    EXPECT_FALSE(chaser.Enabled());
}

TEST_F(Constraints, GuardsConfineThePrisonerWhileTheyAreOn) {
    using Status = RedevConstraintFixedUpdatePrisoner::PrisonerStatus;
    Object& guard = CreateObject("Guard");
    guard.SetPosition({10, 0, 0});
    guard.Add<RedevConstraintFixedUpdatePrisonerGuard>().border =
        RedevConstraintFixedUpdatePrisonerGuard::Border::right;
    // Off and on again, so the guard must take its post anew without leaving a second entry that
    // would still hold the prisoner at 10 later.
    guard.SetActive(false);
    guard.SetActive(true);
    Run(2);
    Object& hero = CreateObject("Hero");
    hero.SetPosition({12, 0, 0});
    auto& prisoner = CreateObject("CameraFoot").Add<RedevConstraintFixedUpdatePrisoner>();
    prisoner.target = hero;
    prisoner.left = 0;
    Run(60);
    EXPECT_NEAR(prisoner.Owner().Position().x, 10, 0.01f);
    EXPECT_EQ(prisoner.Status, Status::Right);
    guard.SetActive(false);
    Run(60);
    EXPECT_NEAR(prisoner.Owner().Position().x, 12, 0.01f);
    EXPECT_EQ(prisoner.Status, Status::None);
    // The left border belongs to the prisoner itself, so it holds at 0 with the guard switched
    // off.
    hero.SetPosition({-3, 0, 0});
    Run(60);
    EXPECT_NEAR(prisoner.Owner().Position().x, 0, 0.01f);
    EXPECT_EQ(prisoner.Status, Status::Left);
}

TEST_F(Constraints, BarsOfThoseWhoStandTogetherStepUp) {
    std::vector<const host::Sprite*> bars;
    for (int i = 0; i < 4; ++i) {
        auto& body = CreateObject("Body").Add<host::BoxCollider>();
        auto& bar = CreateObject("Bar", &body.Owner()).Add<host::Sprite>();
        bar.Show("monster/health_fill");
        bar.Owner().Add<pellorin::StaysLevelAboveBody>().Body = body;
        bars.push_back(&bar);
    }
    Run(60);
    // The four bodies share one spot, so the bars would cover each other unless a later one moved
    // wholly above the one before.
    for (size_t i = 1; i < bars.size(); ++i) {
        EXPECT_GT(bars[i]->Bounds().min.y, bars[i - 1]->Bounds().max.y);
    }
}

TEST_F(Constraints, AnArrowPointsAlongItsFlight) {
    Object& arrow = CreateObject("Arrow");
    auto& body = arrow.Add<Body>();
    auto& fletching = arrow.Add<RedevConstraintFletching>();
    fletching.rig = body;
    fletching.is2d = true;
    for (auto [velocity, angle] : {std::pair{Vec2{0, 5}, 60.0f}, {{5, 0}, 270.0f}, {{-5, 0}, 90.0f}}) {
        body.SetVelocity(velocity);
        fletching.Update(0);
        EXPECT_NEAR(arrow.Angles().z, angle, 0.01f);
    }
}

TEST_F(Constraints, ALimbBendsDownStretchesAndNeverBreaks) {
    Object& root = CreateObject("Root");
    Object& middle = CreateObject("Middle");
    Object& end = CreateObject("End");
    auto& ik = end.Add<Ik>();
    ik.Root = root;
    ik.MiddleBone = middle;
    middle.SetPosition({0, -1, 0});
    end.SetPosition({1, -1, 0});
    Run(1);  // measures both bones: 1 unit each
    struct Case {
        Vec3 end, joint;
        float root, middle;
    };
    // The end at {1, 1} can be reached over {1, 0} or {0, 1}. The lower joint is taken, which
    // turns the first bone to 0 degrees and the second to 90.
    for (const Case& c : {Case{{1, 1, 0}, {1, 0, 0}, 0, 90},
                          {{0, 5, 0}, {0, 1, 0}, 90, 90},     // out of reach
                          {{0, 0, 0}, {0, 1, 0}, 90, 90}}) {  // anywhere would do: it stays
        // The cases build on each other: with the end on the root, the joint keeps {0, 1} from the
        // stretched case before, so their order matters.
        end.SetPosition(c.end);
        Run(1);
        EXPECT_NEAR(Distance(middle.Position(), c.joint), 0, 0.001f);
        EXPECT_NEAR(root.Angles().z, c.root, 0.01f);
        EXPECT_NEAR(middle.Angles().z, c.middle, 0.01f);
    }
}

}  // namespace
}  // namespace redev
