#include "components/game/music.h"

#include <gtest/gtest.h>

#include "components/game/sound_mix.h"
#include "engine/asset_manager.h"
#include "engine/settings.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/physics/body.h"
#include "host/scene/world.h"
#include "host/sound/handover.h"
#include "scene/scene_event.h"
#include "stand_ins.h"

namespace redev::quastel {
namespace {

struct Swimmer : StandInHero {
    bool Wet = false;
    Collider* DamageReciever() const override { return Trigger(); }
    Collider* Trigger() const override { return Owner().Get<Collider>(); }
    bool EarInWater() const override { return Wet; }
};

struct Stage : pellorin::SceneEvent {
    Routine Init(pellorin::BattleManager2Component&) override { co_return; }
};

class Music : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        SaveUniversal::Current = SaveUniversal::Default;
        _assets.AudioMixer = std::make_shared<Mixer>();
        _assets.AudioMixer->AddGroup("Music", BGMManager::PlayerMusicVolumeControl);
        _assets.AudioMixer->AddGroup("Sound", BGMManager::PlayerSoundVolumeControl);
        _assets.Enable();
        Object& object = CreateObject("BGMManager");
        object.Add<AudioCrossFading>().SetEnabled(false);
        object.Add<BGMManager>().AudioCrossFading = object.Get<AudioCrossFading>();
        StepFrame();
    }
    void TearDown() override {
        IHero::Instance = nullptr;
        SetTimeScale(1, "test");
        EndWorld();
    }
    static void Run(float seconds) {
        for (int i = 0; i < static_cast<int>(seconds * 60); ++i) {
            StepFrame();
        }
    }
    static SoundSource& Tune(std::string_view clip, float volume = 1) {
        auto& source = CreateObject(clip).Add<SoundSource>();
        source.Stop();
        source.Clip = clip;
        source.Volume = volume;
        return source;
    }
    pellorin::AssetManager _assets;
};

TEST_F(Music, GlidesFromOneTuneToTheOtherAlsoInAPause) {
    SoundSource &first = Tune("BGM Camp", 0.5f), &second = Tune("BGM Forest");
    Curve fade = Curve::Linear(0, 0, 1, 1);
    BGMManager& manager = *BGMManager::Instance();
    manager.Fade(&first, fade);
    Run(1.1f);
    EXPECT_EQ(first.Volume, 0.5f);
    SetTimeScale(0, "test");
    manager.Fade(&second, fade);
    Run(0.5f);
    EXPECT_NEAR(first.Volume, 0.25f, 0.02f);
    EXPECT_NEAR(second.Volume, 0.5f, 0.03f);
    manager.Fade(nullptr, fade);  // ends the running fade first
    EXPECT_EQ(first.Volume, 0);
    Run(1.1f);
    EXPECT_EQ(second.Volume, 0);
    EXPECT_TRUE(second.IsPlaying());
    EXPECT_FALSE(manager.Current);
}

// Four tunes begin one after the other: the stage's, a fight's, a talk's, and a found item's. Each comes back
// when the next one ends.
TEST_F(Music, WhoBeganLastIsHeardAndTheOthersComeBack) {
    Stage stage;
    stage.BGM = "event:/BGM/Camp";
    pellorin::SceneEvent::Current = &stage;
    SoundSource &fight = Tune("BGM Battle"), &found = Tune("BGM key item");
    const Curve fade = Curve::Linear(0, 0, 1, 1);
    const auto expect = [&](float ofStage, float ofFight) {
        Run(1.1f);
        EXPECT_EQ(TuneVolume(), ofStage);
        EXPECT_EQ(fight.Volume, ofFight);
    };
    stage.CrossFadeBgm(stage.BGM, 1);
    BGMManager::Instance()->Fade(&fight, fade);
    expect(0, 1);
    stage.CrossFadeBgm("event:/BGM/Talk", 1);
    expect(1, 0);
    BGMManager::Instance()->Fade(&found, fade);
    expect(0, 0);
    EXPECT_EQ(found.Volume, 1);
    BGMManager::Instance()->Fade(&fight, fade);
    expect(1, 0);
    stage.CrossFadeBgm(stage.BGM, 1);
    expect(0, 1);
    BGMManager::Instance()->Fade(nullptr, fade);
    expect(1, 0);
    // If one tune ends and another begins in the same moment, the first fades into the second.
    BGMManager::Instance()->Fade(&fight, fade);
    Run(1.1f);
    BGMManager::Instance()->Fade(nullptr, fade);
    BGMManager::Instance()->Fade(&found, fade);
    Run(0.5f);
    EXPECT_NEAR(fight.Volume, 0.5f, 0.03f);
    pellorin::SceneEvent::Current = nullptr;
}

TEST_F(Music, TheHeroChangesItOnceAnAreaUntilTheGroupIsFreeAgain) {
    Object& hero = CreateObject("Hero");
    hero.Add<Body>().Kind = BodyKind::Kinematic;
    hero.Add<BoxCollider>();
    IHero::Instance = hero.Add<Swimmer>();
    auto group = std::make_shared<BGMGroup>();
    group->TriggerCooldown = 5;
    CreateObject("Groups").Add<GroupCounterUpdater>().BGMGroups = {group};
    SoundSource* tunes[] = {&Tune("BGM Camp"), &Tune("BGM Tunnels")};
    for (int i = 0; i < 2; ++i) {
        Object& area = CreateObject("Area");
        area.SetPosition({10.0f + 10 * static_cast<float>(i), 0, 0});
        area.Add<BoxCollider>().IsTrigger = true;
        auto& trigger = area.Add<HeroTriggerToChangeBGM>();
        trigger.BGM = tunes[i];
        trigger.Group = group;
    }
    auto visit = [&](float x) {
        hero.SetPosition({x, 0, 0});
        Run(0.1f);
        return BGMManager::Instance()->Current.Get();
    };
    EXPECT_EQ(visit(10), tunes[0]);
    EXPECT_EQ(visit(20), tunes[0]);  // too soon
    visit(0);
    Run(5);
    EXPECT_EQ(visit(20), tunes[1]);
    GroupCounterUpdater::Clear();
    EXPECT_EQ(visit(10), tunes[0]);
}

TEST_F(Music, AFightBringsItsMusicWhenItGetsSerious) {
    auto group = std::make_shared<BGMGroup>();
    SoundSource& battle = Tune("BGM Battle");
    group->Current = battle;
    auto& module = CreateObject("Monster").Add<DamageModuleBGMChanger>();
    module.BattleBGM = group;
    module.Calculate(DamageTypes::OfMass(14));
    EXPECT_FALSE(BGMManager::Instance()->Current);
    Run(0.5f);
    module.Calculate(DamageTypes::OfMass(2));
    EXPECT_EQ(BGMManager::Instance()->Current.Get(), &battle);
}

TEST_F(Music, ANewScenesManagerTakesOver) {
    auto& next = CreateObject("Next").Add<BGMManager>();
    EXPECT_NE(BGMManager::Instance(), &next);
    StepFrame();
    EXPECT_EQ(BGMManager::Instance(), &next);
}

TEST_F(Music, ThePlayersVolumesReachTheMixerAndTheBuses) {
    struct Case {
        int Volume;
        float Decibels, Share;
    };
    for (Case c : {Case{100, 0, 1}, {50, -40, 0.5f}, {0, -80, 0}}) {
        BGMManager::SetBGMUserVolume(c.Volume);
        EXPECT_NEAR(_assets.AudioMixer->Volume(BGMManager::PlayerMusicVolumeControl), c.Decibels, 0.01f);
        EXPECT_NEAR(BusVolume(BGMManager::MasterBusMusic), c.Share, 0.001f);
        EXPECT_EQ(SaveUniversal::Current.BGMVolume, c.Volume);
    }
}

TEST_F(Music, UnderWaterTheMixIsMuffledForASecondAtLeast) {
    Object& object = CreateObject("Mix");
    auto& water = object.Add<InWater>();
    auto& normal = object.Add<Normal>();
    auto& machine = object.Add<BehaviourStateMachine>();
    machine.States = {Ref<State>(water), Ref<State>(normal)};
    auto& hero = CreateObject("Hero").Add<Swimmer>();
    IHero::Instance = hero;
    Run(1.2f);
    EXPECT_TRUE(normal.Enabled());
    hero.Wet = true;
    Run(0.05f);
    hero.Wet = false;
    Run(0.8f);
    EXPECT_TRUE(water.Enabled());
    EXPECT_FALSE(normal.Enabled());
    Run(0.4f);
    EXPECT_TRUE(normal.Enabled());
}

TEST_F(Music, ATalkFiresItsScriptsLineByLine) {
    struct Count : Component, ISendable {
        int Sent = 0;
        void send() override { ++Sent; }
    };
    Object& object = CreateObject("Talk");
    object.SetActive(false);
    auto &next = object.Add<Count>(), &end = object.Add<Count>();
    auto& talk = object.Add<RedevDialogueManager>();
    talk.dialogues.resize(3);
    talk.onNext = next;
    talk.onEnd = end;
    object.SetActive(true);
    EXPECT_EQ(next.Sent, 1);
    Run(4.2f);
    EXPECT_EQ(next.Sent, 3);
    EXPECT_EQ(end.Sent, 0);
    Run(2);
    EXPECT_EQ(end.Sent, 1);
}

}  // namespace
}  // namespace redev::quastel
