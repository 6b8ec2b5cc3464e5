#include <gtest/gtest.h>

#include "components/fx_items.h"
#include "host/app.h"
#include "host/scene/world.h"

namespace redev {
namespace {

class FxTest : public testing::Test {
protected:
    void SetUp() override { StartHost(); }
    void TearDown() override { EndWorld(); }
};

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

}  // namespace
}  // namespace redev
