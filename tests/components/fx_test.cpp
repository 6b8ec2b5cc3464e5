#include <gtest/gtest.h>

#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "hero/animation_graph.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "stand_ins.h"

namespace redev {
namespace {

class FxTest : public HostTest {};

TEST_F(FxTest, AGroupTogglesItsEnabledItemsAlsoDuringTheCooldown) {
    Object& object = CreateObject("Group");
    Object& shown = CreateObject("Shown");
    Object& hidden = CreateObject("Hidden");
    object.Add<FxGameObject>().TheGameObject = shown;
    auto& reverse = object.Add<FxGameObject>();
    reverse.TheGameObject = hidden;
    reverse.Reverse = true;
    auto& group = object.Add<FxManager>();
    group.Cooldown = 0.1f;
    group.Toggle(false);
    EXPECT_FALSE(shown.ActiveSelf());
    EXPECT_TRUE(hidden.ActiveSelf());
    EXPECT_TRUE(group.InCooldown());
    reverse.SetEnabled(false);
    group.Toggle(true);
    EXPECT_TRUE(shown.ActiveSelf());
    EXPECT_TRUE(hidden.ActiveSelf());
    for (int i = 0; i < 7; ++i) {
        StepFrame();
        group.RuntimeUpdate();
    }
    EXPECT_FALSE(group.InCooldown());
}

TEST_F(FxTest, ACanvasFadesAgainAfterItWasToggledOff) {
    Object& object = CreateObject("Page");
    auto& canvas = object.Add<CanvasGroup>();
    object.Add<FxCanvasGroupFade>().AnimationCurvePack.Output = Curve::Linear(0, 0, 1, 1);
    auto& group = object.Add<FxManager>();
    for (bool on : {true, false, true}) {
        group.Toggle(on);
        canvas.Alpha = 0.5f;
        Run(6);
        EXPECT_NEAR(canvas.Alpha, on ? 0.1f : 0.5f, 0.03f);
    }
}

TEST_F(FxTest, ParticlesThatAreToggledOffWithNothingInTheAirPlay) {
    Object& object = CreateObject("Dust");
    auto& particles = object.Add<Particles>();
    particles.Stop();
    auto& item = object.Add<FxParticle>();
    item.Toggle(false);
    EXPECT_FALSE(particles.IsPlaying());  // nothing has changed
    item.OnOff = true;
    item.Toggle(false);
    EXPECT_TRUE(particles.IsPlaying());
    for (int i = 0; i < 30; ++i) {
        StepFrame();
    }
    item.Toggle(true);
    item.Toggle(false);
    EXPECT_FALSE(particles.IsPlaying());
    EXPECT_GT(particles.Count(), 0);
}

TEST_F(FxTest, AnEffectComesBackBesideItsOldParentAndPlaysOneSoundOfALayer) {
    Object& parent = CreateObject("Hero");
    Object& object = CreateObject("Flash", &parent);
    object.SetLocalPosition({1, 0, 0});
    auto& fx = object.Add<Fx>();
    for (int i = 0; i < 3; ++i) {
        auto& source = CreateObject("Sound").Add<SoundSource>();
        source.PlayOnAwake = false;
        source.Stop();
        source.Clip = "Hit";
        fx.Sounds.emplace_back(source);
    }
    fx.Unparent();
    fx.End();
    EXPECT_FALSE(object.ActiveSelf());
    parent.SetPosition({10, 5, 0});
    fx.SetIsPlaying(true);
    EXPECT_TRUE(object.IsActive());
    EXPECT_EQ(object.Position(), (Vec3{11, 5, 0}));
    auto playing = [&] {
        return std::count_if(fx.Sounds.begin(), fx.Sounds.end(),
                             [](auto& sound) { return sound->IsPlaying(); });
    };
    EXPECT_EQ(playing(), 1);
    fx.Launch({3, 0, 0});
    EXPECT_EQ(object.Position(), (Vec3{3, 0, 0}));
    fx.End();
    EXPECT_EQ(playing(), 0);
}

TEST_F(FxTest, SourcesTakeTurnsBeginningWithTheSecond) {
    Object& object = CreateObject("Steps");
    auto& item = object.Add<FxSoundFifo>();
    for (int i = 0; i < 2; ++i) {
        auto& source = CreateObject("Sound").Add<SoundSource>();
        source.Stop();
        source.Clip = "Step";
        item.audioSources.emplace_back(source);
    }
    item.Toggle(true);
    EXPECT_FALSE(item.audioSources[0]->IsPlaying());
    EXPECT_TRUE(item.audioSources[1]->IsPlaying());
}

struct Dancer : StandInHero {
    pellorin::HeroAnimationGraph* Graph = nullptr;
    pellorin::HeroAnimationGraph* AnimationGraph() const override { return Graph; }
};

TEST_F(FxTest, AnOldTriggerOfTheHeroPlaysItsClip) {
    Clip chop("Chop"), idle("Idle");
    chop.Lasts(0.2f);
    idle.Lasts(0.2f);
    quastel::HeroAnimations clips;
    clips.SubSword = &chop;
    clips.Idle = &idle;
    auto& animator = CreateObject("Figure").Add<Animator>();
    pellorin::HeroAnimationGraph graph(animator, clips);
    graph.SubMeleeSpeed = 1;

    auto& item = CreateObject("Fx").Add<FxAnimatorTrigger>();
    item.animator = animator;
    item.TriggerName = "SubSwordHack";
    item.Owner().Add<HeroFxAnimatorTrigger>().FxAnimatorTrigger = item;
    StepFrame();
    auto& hero = CreateObject("Hero").Add<Dancer>();
    hero.Graph = &graph;
    IHero::Instance = hero;
    StepFrame();
    item.Toggle(false);
    EXPECT_TRUE(graph.IsActive(&chop, static_cast<int>(quastel::AnimationLayer::SubMelee)));
    IHero::Instance = nullptr;
}

}  // namespace
}  // namespace redev
