/*
 * Covers a set of unrelated small components: lerpers, after-images, and switches that turn
 * bodies, behaviours or objects off by visibility, distance, health or time. Each test builds its
 * own objects, wires the references by hand and then moves time on, either with StepFrame or by
 * calling the component's update directly. What they share is the world and a few static members,
 * such as IHero::Instance.
 */
#include <gtest/gtest.h>

#include "framework/after_images.h"
#include "framework/behaviour.h"
#include "framework/lerpers.h"
#include "framework/locomotion.h"
#include "framework/switches.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "stand_ins.h"

namespace redev {
namespace {

struct SmallComponents : testing::Test {
    void TearDown() override { EndWorld(); }
};

TEST_F(SmallComponents, LerpersFollowTheirMasterOneAfterTheOther) {
    Object& row = CreateObject("Row");
    MasterLerper& master = row.Add<MasterLerper>();
    std::vector<TransformLerper*> lerpers;
    for (float x : {10.0f, 20.0f, 30.0f}) {
        Object& from = CreateObject("From", &row);
        Object& to = CreateObject("To", &row);
        to.SetPosition({x, 0});
        to.SetLocalScale({3, 1, 1});
        TransformLerper& lerper = CreateObject("Item", &row).Add<TransformLerper>();
        lerper.From = from;
        lerper.To = to;
        // The curve ends at 1.2, so an item overshoots its target by a fifth.
        lerper.AnimationCurvePack.Output = Curve::Linear(0, 0, 1, 1.2f);
        master.Lerpers.push_back(lerper);
        lerpers.push_back(&lerper);
    }
    master.Progress = 0.15f;
    StepFrame();
    EXPECT_FLOAT_EQ(lerpers[0]->Progress, 0.15f);
    // Each item trails the one before it by 0.1 of the master's progress and doesn't go below 0:
    // 0.15, 0.05, 0.
    EXPECT_FLOAT_EQ(lerpers[1]->Progress, 0.05f);
    EXPECT_EQ(lerpers[2]->Progress, 0);
    master.Progress = 2;
    StepFrame();
    lerpers[2]->Refresh();
    EXPECT_FLOAT_EQ(lerpers[2]->Owner().Position().x, 36);  // beyond its target
    // The scale overshoots like the position: 1 + (3 - 1) * 1.2 = 3.4, as 30 * 1.2 = 36 above.
    EXPECT_FLOAT_EQ(lerpers[2]->Owner().LocalScale().x, 3.4f);
}

TEST_F(SmallComponents, AfterImagesStayWhereTheyWereLaidAndAreUsedInTurn) {
    Object& hero = CreateObject("Hero");
    Sprite& figure = hero.Add<Sprite>();
    Object& trail = CreateObject("Trail", &hero);
    AfterImageFx& fx = trail.Add<AfterImageFx>();
    fx.SpriteRenderer = figure;
    std::vector<Object*> images;
    for (int i = 0; i < 2; ++i) {
        Object& image = *images.emplace_back(&CreateObject("Image", &trail));
        image.Add<AfterImage>().SpriteRenderer = image.Add<Sprite>();
    }
    // Has to follow the loop above, since it collects the images that exist by now.
    fx.Gather();
    FaceRotator face;
    face.Rotator = hero;
    face.SetFaceRight(false);
    // fx keeps the address, so face has to live through the frames stepped below.
    fx.FaceRotator = &face;
    StepFrame();  // the second image is shown first
    EXPECT_FALSE(images[0]->IsActive());
    EXPECT_TRUE(images[1]->IsActive());
    EXPECT_TRUE(images[1]->Get<Sprite>()->FlipX);
    hero.SetPosition({5, 0});
    for (int frame = 0; frame < 7; ++frame) {
        StepFrame();
    }
    EXPECT_EQ(images[0]->Position().x, 5);
    // The trail moved to 5 with the hero, but this image was laid before that and stays at 0.
    // Within these frames its turn hasn't come again.
    EXPECT_EQ(images[1]->Position().x, 0);
    fx.ParentToMe();
    // Laid images hang outside the trail, and this call brings them back under it.
    EXPECT_EQ(images[1]->Parent(), &trail);
    fx.Clear();
    EXPECT_FALSE(images[0]->IsActive() || images[1]->IsActive());
}

TEST_F(SmallComponents, AnUnseenBodyRestsAfterAWhile) {
    Object& slime = CreateObject("Slime");
    RendererVisibleEvent& event = slime.Add<RendererVisibleEvent>();
    DisablingRigidbodyWhenInvisible rest;
    rest.Rigidbody = slime.Add<Body>();
    rest.Renderer = event;
    // Updating before Initialize is an error and throws.
    EXPECT_THROW(rest.UpdateWith(1), std::logic_error);
    rest.Initialize(event);
    event.OnBecameInvisible();
    rest.UpdateWith(4.9f);
    // Being seen starts the wait afresh: 4.9 s twice is well over the limit, yet the body goes on.
    event.OnBecameVisible();
    rest.UpdateWith(4.9f);
    EXPECT_TRUE(rest.IsVisible && rest.Rigidbody->Simulated);
    event.OnBecameInvisible();
    rest.UpdateWith(5);
    EXPECT_FALSE(rest.Rigidbody->Simulated);
    // Turning the switch off wakes a resting body at the next update, even one of no length. The
    // flag is static, so it is set back for whoever comes next.
    DisablingRigidbodyWhenInvisible::IsEnabled = false;
    rest.UpdateWith(0);
    DisablingRigidbodyWhenInvisible::IsEnabled = true;
    EXPECT_TRUE(rest.Rigidbody->Simulated);
}

TEST_F(SmallComponents, WhatIsFarFromTheHeroIsOff) {
    Object& slime = CreateObject("Slime");
    DisableWhenFarFromHero& near = slime.Add<DisableWhenFarFromHero>();
    near.Rigidbody = slime.Add<Body>();
    Component& brain = slime.Add<RedevBehaviour>();
    near.Monos.push_back(brain);
    // Without a hero there is no distance to judge by, and the behaviour stays on.
    near.RuntimeUpdate();
    EXPECT_TRUE(brain.Enabled());
    auto& hero = CreateObject("Hero").Add<StandInHero>();
    IHero::Instance = hero;
    // The limit lies between 5.47 and 5.48. The last distance, 0, shows that coming near switches
    // everything back on.
    for (float distance : {5.47f, 5.48f, 0.0f}) {
        hero.Owner().SetPosition({distance, 0});
        near.RuntimeUpdate();
        EXPECT_EQ(brain.Enabled(), distance < 5.475f);
        EXPECT_EQ(near.Rigidbody->Simulated, brain.Enabled());
    }
}

struct Mortal : Component, IMortal {
    float Left = 1;
    float Health() const override { return Left; }
};

TEST_F(SmallComponents, TheDeadDontThink) {
    Object& slime = CreateObject("Slime");
    // Inactive while being wired, so the components wake with their references already set.
    slime.SetActive(false);
    Mortal& status = slime.Add<Mortal>();
    Component& brain = slime.Add<RedevBehaviour>();
    DisableWhenDie& off = slime.Add<DisableWhenDie>();
    off.DefensiveStatus = status;
    off.Monos.push_back(brain);
    off.Rigidbody2D = slime.Add<Body>();
    slime.SetActive(true);
    // The last value brings the creature back to life, and its behaviour has to return with it.
    for (float health : {1.0f, 0.0f, 0.5f}) {
        status.Left = health;
        off.RuntimeUpdate();
        EXPECT_EQ(brain.Enabled(), health > 0);
    }
}

TEST_F(SmallComponents, AnObjectGoesSomeTimeAfterTheLastToggle) {
    Object& smoke = CreateObject("Smoke");
    DeactivateAfterAWhile& item = CreateObject("Effect").Add<DeactivateAfterAWhile>();
    item.Target = smoke;
    item.Toggle(true);
    item.Update(4);
    // Toggling restarts the wait whichever way it goes. After 4 + 4 s the smoke is still there,
    // and it goes 5 s after this call.
    item.Toggle(false);
    item.Update(4);
    EXPECT_TRUE(smoke.IsActive());
    item.Update(1);
    EXPECT_FALSE(smoke.IsActive());
}

TEST_F(SmallComponents, SettingsApplyAsTheirObjectWakes) {
    struct Paint : RedevModelBase {
        int Coats = 0;
        void apply() override { ++Coats; }
    };
    for (bool synced : {true, false}) {
        Object& wall = CreateObject("Wall");
        // synced is read on waking, so it must be set while the wall is still inactive.
        wall.SetActive(false);
        auto& paint = wall.Add<Paint>();
        paint.synced = synced;
        wall.SetActive(true);
        // The flag serves as the expected count: one coat if synced, none if not. The message
        // below adds one in either case.
        EXPECT_EQ(paint.Coats, synced);
        wall.Send("apply");
        EXPECT_EQ(paint.Coats, synced + 1) << "by a clip or a message";
    }
}

TEST_F(SmallComponents, ColoursStopAtTheirTarget) {
    Object& canvas = CreateObject("Canvas");
    ImageColorLerper& lerper = canvas.Add<ImageColorLerper>();
    for (Ref<Image>* image : {&lerper.From, &lerper.To, &lerper.Tweener}) {
        *image = CreateRect("Image", &canvas).Owner().Add<Image>();
    }
    lerper.From->Tint = {0, 0, 0, 0};
    lerper.To->Tint = {1, 0.5f, 0, 1};
    // The curve runs to 2, so a quarter of the way gives 0.5, half of every channel.
    lerper.AnimationCurvePack.Output = Curve::Linear(0, 0, 1, 2);
    lerper.Progress = 0.25f;
    lerper.Update(0);
    EXPECT_EQ(lerper.Tweener->Tint, (Color{0.5f, 0.25f, 0, 0.5f}));
    lerper.Progress = 1;
    lerper.Update(0);
    // At full progress the curve gives 2, but the colour stops at the target, unlike the positions
    // and scales of TransformLerper.
    EXPECT_EQ(lerper.Tweener->Tint, lerper.To->Tint);
}

}  // namespace
}  // namespace redev
