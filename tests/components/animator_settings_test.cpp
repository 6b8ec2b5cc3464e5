#include "components/animator_settings.h"

#include <gtest/gtest.h>

#include "components/animation_event.h"
#include "components/animator_playable.h"
#include "components/camera_prisoner.h"
#include "components/turning_face.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev {
namespace {

class AnimatorParts : public HostTest {};

TEST_F(AnimatorParts, ParametersAreSetEachTimeTheirComponentIsEnabled) {
    AnimatorPlan plan("Figures test");
    plan.Float("speed");
    plan.State("Idle");
    Object& object = CreateObject("Figure");
    auto& animator = object.Add<Animator>();
    animator.Plan = KeepPlan(plan);
    auto& add = object.Add<RedevAnimatorAdd>();
    for (auto [before, value, after] :
         {std::tuple{0.9f, 0.3f, 1.0f}, {-5.0f, 0.3f, -4.7f}, {0.2f, 0.3f, 0.5f}}) {
        animator.SetFloat("speed", before);
        add.value = value;
        add.SetEnabled(false);
        add.SetEnabled(true);
        EXPECT_FLOAT_EQ(animator.GetFloat("speed"), after);
    }
    auto& random = object.Add<RedevAnimatorRandom>();
    random.steps = 4;
    for (int i = 0; i < 20; ++i) {
        random.execute();
        float quarters = animator.GetFloat("speed") * 4;
        EXPECT_EQ(quarters, std::floor(quarters));
        EXPECT_LT(quarters, 4);
    }
}

TEST_F(AnimatorParts, CodePlaysOneClipAfterAnother) {
    Clip slide("Slide"), rise("Rise");
    slide.Move("", {{0, {0, 0}}, {1, {1, 0}}});
    rise.Move("", {{0, {0, 0}}, {1, {0, 1}}});
    Object& object = CreateObject("Figure");
    auto& animator = object.Add<Animator>();
    {
        pellorin::AnimatorPlayable playable(animator);
        EXPECT_THROW(pellorin::AnimatorPlayable second(animator), std::out_of_range);
        ClipPlayer first = playable.Replace(&slide);
        for (int i = 0; i < 31; ++i) {
            StepFrame();
        }
        EXPECT_NEAR(object.LocalPosition().x, 0.5f, 0.02f);
        ClipPlayer next = playable.Replace(&rise);
        StepFrame();
        EXPECT_TRUE(first.HasEnded());
        EXPECT_NEAR(next.Time(), 0, 0.02);
        EXPECT_FALSE(playable.Replace(nullptr).Valid());
    }
    pellorin::AnimatorPlayable again(animator);
}

TEST_F(AnimatorParts, TheLastPrisonerHoldsTheCamera) {
    auto& a = CreateObject("A").Add<CameraPrisoner>();
    auto& b = CreateObject("B").Add<CameraPrisoner>();
    a.SetEnabled(false);
    EXPECT_EQ(CameraPrisoner::TheActive.Get(), &b);
    a.SetEnabled(true);
    a.SetEnabled(false);
    EXPECT_FALSE(CameraPrisoner::TheActive);  // though b is on
    b.TopRight = {2, 2};
    EXPECT_TRUE(b.InRange({1, 1}));
    EXPECT_FALSE(b.InRange({2, 1}));
    b.FreeBorder();
    EXPECT_TRUE(b.InRange({1e30f, -1e30f}));
}

TEST_F(AnimatorParts, AFaceTurnsRoundAndBack) {
    Object& figure = CreateObject("Figure");
    auto& face = figure.Add<TurningFace>();
    face._FaceRotator = figure;
    face.FaceRightInDefault = true;
    EXPECT_TRUE(face.FaceRight());
    face.TurnFace();
    EXPECT_FALSE(face.FaceRight());
    EXPECT_NEAR(figure.Angles().y, 180, 0.01f);
    face.TurnFace();
    EXPECT_EQ(figure.Angles(), Vec3{});
}

}  // namespace
}  // namespace redev
