/*
 * Drives the sound layer one frame at a time and checks what would be heard, with no ear and
 * mostly no device. Tests on the Sound fixture start the sound system, step frames of fixed length
 * and then look at handles, at positions in a tune or at the text of sounds begun between
 * BeginRecording and EndRecording. The plain tests go below that: they turn names into samples and
 * notes, and feed hand-made voices to a VoiceMixer block by block. The last tests open real SDL
 * drivers, so they also sleep in real time.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <thread>

#include "host/base/log.h"
#include "host/base/shipped.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/follow_device.h"
#include "host/sound/handover.h"
#include "host/sound/recipe.h"
#include "host/sound/recorder.h"
#include "host/sound/score.h"
#include "host/sound/source.h"
#include "host/sound/voices.h"
#include "host/ui/canvas.h"

namespace host {
namespace {

class Sound : public testing::Test {
protected:
    void SetUp() override { StartSound(); }
    void TearDown() override { EndWorld(); }
    // Rounds to the nearest whole number of frames, so the wait can be half a frame short or long.
    // Tests that look for the end of a sound leave a margin around it for that reason.
    static void Wait(float seconds) {
        for (int frame = 0; frame < std::lround(seconds / kFrameSeconds); ++frame) {
            StepFrame();
        }
    }
    // The sounds that have been started, as they are heard.
    static std::string Begun() {
        // The recording has to be open before the frame is stepped. Sounds asked for earlier in
        // the test still show up, because the frame stepped here is the one that begins them.
        BeginRecording();
        StepFrame();
        return EndRecording().StartedSounds;
    }
};

TEST_F(Sound, PlaysOnceByTheGamesClockEvenInAPause) {
    SetTimeScale(0, "test");
    const float length = ClipLength("event:/UISfx/Eat");
    SoundInstance eaten = PlayOnce("event:/UISfx/Eat");
    // The two waits come to length - 0.05 and length + 0.05 seconds, which pins the end of the
    // sound to within 50 ms on either side. The time scale is 0 throughout, so only the count of
    // frames moves it on.
    Wait(length - 0.05f);
    EXPECT_TRUE(eaten.IsPlaying());
    Wait(0.1f);
    EXPECT_FALSE(eaten.IsValid());
    SoundInstance next = PlayOnce("event:/UISfx/Eat");  // takes the place of the first sound
    EXPECT_FALSE(eaten.IsValid());
    // A stop through the old handle must not reach the sound that now sits in its place.
    eaten.Stop();
    EXPECT_TRUE(next.IsPlaying());
    SetTimeScale(1, "test");
}

TEST_F(Sound, ALoopGoesOnUntilItIsStoppedAndFadesOut) {
    SoundInstance tune = CreateSound("event:/BGM/_Chpt_01_5_Home2");
    EXPECT_EQ(tune.State(), Playback::Stopped);
    tune.Start();
    Wait(60);
    EXPECT_TRUE(tune.IsPlaying());
    // A release during the fade gives up the handle without cutting the sound: it stays valid
    // while it fades and is gone within the two seconds that follow.
    tune.FadeOut();
    tune.Release();
    EXPECT_EQ(tune.State(), Playback::FadingOut);
    EXPECT_TRUE(tune.IsValid());
    Wait(2);
    EXPECT_FALSE(tune.IsValid());
    // PlayOnce has to end by itself within the three seconds, since a caller may drop the handle
    // and then has nothing left to stop it with.
    SoundInstance once = PlayOnce("event:/HeroSfx/HeroStun");
    Wait(3);
    EXPECT_FALSE(once.IsValid()) << "nobody could stop it";
}

TEST_F(Sound, UnknownEventsThrowAndTheOthersKeepTheirId) {
    // None of these is a playable event. "UISfx/Eat" shows that the prefix is part of the name and
    // is not added for the caller.
    for (const char* path : {"", "event:/", "UISfx/Eat", "snapshot:/"}) {
        EXPECT_FALSE(SoundExists(path));
        EXPECT_THROW(PlayOnce(path), UnknownSound);
    }
    // Ids follow the path: asking twice for one path gives equal ids, and one more character gives
    // another. CreateSound takes such an id as well as a path.
    SoundId eat = FindSound("event:/UISfx/Eat");
    EXPECT_EQ(eat, FindSound("event:/UISfx/Eat"));
    EXPECT_FALSE(eat == FindSound("event:/UISfx/Eat2"));
    EXPECT_TRUE(CreateSound(eat).IsValid());
}

TEST_F(Sound, ASourcePlaysWhileItsObjectIsActive) {
    Object& object = CreateObject("Radio");
    auto& source = object.Add<SoundSource>();
    source.Clip = "Hurt";
    source.Pitch = 0.5f;
    const float length = ClipLength("Hurt");
    source.Play();
    // At pitch 0.5 the clip runs at half speed, so 1.5 lengths of waiting reach 0.75 of the clip.
    // One more length would put it at 1.25, past the end, and a source that doesn't loop has
    // stopped by then.
    Wait(length * 1.5f);
    EXPECT_NEAR(source.Time(), length * 0.75f, 0.02f);
    Wait(length);
    EXPECT_FALSE(source.IsPlaying());
    source.Loop = true;
    source.Play();
    // Three lengths at half speed are one and a half rounds of the clip, so it can still be
    // playing only because it loops.
    Wait(length * 3);
    EXPECT_TRUE(source.IsPlaying());
    object.SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    object.SetActive(true);
    EXPECT_TRUE(source.IsPlaying()) << "play on awake";
}

// A stage turns the listener's volume down when it ends.
TEST_F(Sound, TheNextSceneIsHeardWhoeverTurnedTheListenerDown) {
    RegisterScene("Title", [](auto) {});
    StepFrame();
    SetListenerVolume(0);
    // An ordinary frame leaves the volume at 0. This shows that it is the scene load below that
    // brings it back to 1.
    StepFrame();
    EXPECT_EQ(ListenerVolume(), 0);
    LoadScene("Title");
    Wait(0.1f);
    EXPECT_EQ(ListenerVolume(), 1);
}

TEST_F(Sound, TheMixerGlidesBetweenWeightedSnapshots) {
    Mixer mixer;
    auto music = mixer.AddGroup("Music", "PlayerMusicVolumeControl");
    mixer.AddSnapshot({"Paused", {{"Music", -20}}});
    // The volume runs from -80 to 0 and is turned into gain in a straight line: -40 gives 0.5, and
    // -80 at the end of the test gives exactly 0.
    mixer.SetVolume("PlayerMusicVolumeControl", -40);
    EXPECT_NEAR(music->Gain(), 0.5f, 1e-4f) << "half way down is half as loud, as on the buses";
    const std::string names[] = {"Paused", "Normal"};
    const float weights[] = {1, 1};
    // Equal weights average the snapshots: -20 dB for Paused and 0 for Normal, which was never
    // added, make -10 dB, reached over one second. Half way that is -5 dB on top of the -6 dB of
    // gain 0.5, so -11. Once the second is over it stays at -10 - 6 = -16, although the wait goes
    // on.
    mixer.BlendTo(names, weights, 1);
    Wait(0.5f);
    EXPECT_NEAR(20 * std::log10(music->Gain()), -11, 0.1f);
    Wait(1);
    EXPECT_NEAR(20 * std::log10(music->Gain()), -16, 0.1f);
    mixer.SetVolume("PlayerMusicVolumeControl", -80);
    EXPECT_EQ(music->Gain(), 0);
}

// Nobody listens here, so the sounds are measured: neither silent nor clipped, without a click at the ends or
// where a loop begins again, and the same each time.
TEST(SoundBank, MakesACleanSoundOfEveryName) {
    for (const char* name :
         {"event:/UISfx/Eat", "event:/UISfx/MouseHoverButton", "event:/Hit/Physical",
          "event:/HeroSfx/HeroRun", "event:/Weapon/IceStaff/Chanting", "event:/Utilities/檳榔攤",
          "event:/HeroSfx/HeroStun", "event:/EnvironmentAmbiences/DeepRuins", "event:/BGM/Boss",
          "event:/BGM/_Chpt02_15_SnowLand_Base", "?"}) {
        SCOPED_TRACE(name);
        const SoundPlan plan = PlanSound(name);
        const std::vector<float> samples = MakeSound(plan);
        ASSERT_GT(samples.size(), 500u);
        // Samples of the channels are interleaved, so the count is whole frames times channels.
        // The cast comes before the multiplication to keep a stereo sound from ending on half a
        // frame.
        EXPECT_EQ(samples.size(), static_cast<size_t>(plan.Seconds * kSampleRate) * plan.Channels());
        float peak = 0, sum = 0;
        for (float sample : samples) {
            peak = std::max(peak, std::abs(sample));
            sum += sample * sample;
        }
        EXPECT_LT(peak, 0.8f);
        EXPECT_GT(std::sqrt(sum / static_cast<float>(samples.size())), 0.02f);
        // First channel of the last frame: with two channels that is the sample at size - 2.
        const float last = samples[samples.size() - plan.Channels()];
        // A loop jumps from its last frame to its first, so these two must be close. A sound that
        // ends must be near zero by then, or the cut would click.
        EXPECT_NEAR(plan.Loop ? last - samples.front() : last, 0, 0.02f);
        if (!plan.IsMusic()) {
            EXPECT_EQ(samples, MakeSound(plan));
        }
    }
    // The rest of the name shapes the sound too: two hits of the same family must not come out
    // alike.
    EXPECT_NE(MakeSound(PlanSound("event:/Hit/A")), MakeSound(PlanSound("event:/Hit/B")));
}

TEST(Score, EveryPieceOfTheTableIsWhole) {
    // A piece may be found and still log an error on the way. Comparing the count before and after
    // catches that, and LastLogError says which one it was.
    const int errors = LogErrors();
    for (const char* name :
         {"BGM title", "BGM rain city", "event:/BGM/_Chpt02_03_GrillHouse",
          "event:/BGM/_Chpt03_FinalBoss_PhaseIII", "event:/BGM/_Chpt03_FinalBoss_PhaseII_Spellcard",
          "event:/BGM/_Chpt02_mountain_C04_Dejavu"}) {
        EXPECT_TRUE(FindPiece(name)) << name;
    }
    for (const auto& file : std::filesystem::directory_iterator(ShippedFolder("music"))) {
        const std::string name = file.path().stem();
        // Each text file in the folder except names.txt must be reached by its own file name:
        // "x.txt" has to answer to "BGM x". A new piece is therefore tested as soon as its file is
        // there.
        if (file.path().extension() == ".txt" && name != "names") {
            EXPECT_TRUE(FindPiece("BGM " + name)) << name;
        }
    }
    EXPECT_FALSE(FindPiece("event:/BGM/Boss")) << "it keeps its invented tune";
    EXPECT_EQ(LogErrors(), errors) << LastLogError();
}

// Returns what the last log entry during PlanSound was about, or an empty string if nothing was
// logged.
std::string NamedInLog(const std::string& sound) {
    std::string named;
    ListenToLog([&named](const LogEntry& entry) { named = entry.About; });
    PlanSound(sound);
    // The listener writes to a local variable by reference, so it must be taken off before the
    // function returns.
    ListenToLog({});
    return named;
}

// The log must name a misspelt sound even if another word of its name still leads to a sound or a piece.
TEST(SoundNames, TheLogNamesWhatLacksALetter) {
    for (const std::string known :
         {"event:/BGM/_Chpt02_15_SnowLand_Base", "event:/BGM/rain_city", "event:/Hit/SpearHit",
          "event:/EnvironmentAmbiences/SnowLandBase", "event:/Weapon/PepperShield/HeroHandDefense"}) {
        EXPECT_EQ(NamedInLog(known), "");
        // Drops one letter at a time from the part after the last slash: "SpearHit" becomes
        // "pearHit", "SearHit" and so on. Digits and underscores are passed over. The log must
        // give the full misspelt path, not only the word that failed.
        for (size_t i = known.rfind('/') + 1; i < known.size(); ++i) {
            const std::string misspelt = std::string(known).erase(i, 1);
            if (std::isalpha(static_cast<unsigned char>(known[i]))) {
                EXPECT_EQ(NamedInLog(misspelt), misspelt);
            }
        }
    }
}

// In F major and 4/4 a bar of 8 signs: "531'-----" below it "..5-----", and the lid at the end.
TEST(Score, ReadsSongbookNumbers) {
    const Piece& call = *FindPiece("event:/BGM/SimmerFirst");
    SoundChance chance(1);
    std::vector<Note> notes = call.Notes(chance);
    std::ranges::sort(notes, {}, &Note::At);
    // A beat lasts 60 / Tempo seconds and an eighth is half of it; at a tempo of 120 that would be
    // 0.25 s.
    const float eighth = 60 / call.Tempo / 2;
    // Each sign is an eighth. The upper line therefore strikes at 0, 1 and 2, the two dots of the
    // lower line delay its 5 to 2, and the lid falls on 6. The dashes add no notes, which is why
    // exactly five are expected.
    const struct {
        Instrument On;
        float Eighths, Hz;
    } kExpected[] = {{Instrument::Bell, 0, 587.33f},
                     {Instrument::Bell, 1, 493.88f},
                     {Instrument::Bell, 2, 783.99f},
                     {Instrument::Kalimba, 2, 587.33f},
                     {Instrument::Block, 6, 720}};
    ASSERT_EQ(notes.size(), std::size(kExpected));
    for (const auto& expected : kExpected) {
        EXPECT_TRUE(std::ranges::any_of(notes, [&](const Note& note) {
            return note.On == expected.On && std::abs(note.At - expected.Eighths * eighth) < 0.02f &&
                   std::abs(note.Hz - expected.Hz) < 0.1f;
        })) << expected.Eighths;
    }
}

TEST_F(Sound, ASpellCardsPieceGoesOnInTheBarOfItsFight) {
    SoundInstance fight = CreateSound("event:/BGM/_Chpt02_06_PlantRebel_BossRoom");
    fight.Start();
    Wait(20);
    SoundInstance card = CreateSound("event:/BGM/_Chpt02_06_PlantRebel_BossRoomSpellCard");
    // The card takes over the 20 seconds that the fight has reached, while the lake, a piece
    // unrelated to it, begins at 0. No frame is stepped up to the loop below, so the fight is
    // still at 20 when it is stopped.
    ResumeMusic(card);
    EXPECT_NEAR(TimeOf(card), 20, 0.1f);
    SoundInstance other = CreateSound("event:/BGM/_Chpt02_07_Lake");
    ResumeMusic(other);
    EXPECT_EQ(TimeOf(other), 0);
    // A tune that comes back behind a door or after a talk goes on where it was. After minutes it begins
    // anew.
    for (SoundInstance tune : {fight, card, other}) {
        tune.Stop();
    }
    // The place in the tune stands still while it is silent. A gap of 4 seconds brings it back at
    // 20; one of 301 seconds has it begin at 0.
    Wait(4);
    ResumeMusic(fight);
    EXPECT_NEAR(TimeOf(fight), 20, 0.1f);
    fight.Stop();
    Wait(301);
    ResumeMusic(fight);
    EXPECT_EQ(TimeOf(fight), 0);
}

// --- The mix that the player hears ---

TEST_F(Sound, OnTheScreenItIsHeardInFullAndFarAwayHardly) {
    SetListenerPlace({1, 1});
    Object& canvas = CreateCanvas("Display").Owner();
    // Both speakers stand at (640, 360), far from the listener at (1, 1). Only the parent differs:
    // under the canvas the distance doesn't count, and without it the sound isn't even begun.
    for (const auto& [event, parent] :
         {std::pair<const char*, Object*>{"event:/Test/Shown", &canvas}, {"event:/Test/Far", nullptr}}) {
        Object& object = CreateObject("Speaker", parent);
        object.SetPosition({640, 360});
        auto& emitter = object.Add<SoundEmitter>();
        emitter.Event = event;
        emitter.Play();
    }
    const std::string begun = Begun();
    EXPECT_NE(begun.find("1.000 0.0 event:/Test/Shown"), begun.npos) << begun;
    EXPECT_EQ(begun.find("Far"), begun.npos) << begun;
}

TEST_F(Sound, FarOnesDontStandForOneThatIsNear) {
    SetListenerPlace({1, 1});
    for (const char* event : {"event:/Hit/Physical", "event:/Hit/Burn"}) {  // this one rests in between
        // The five far sounds are asked for first, so they would win if the earliest request stood
        // for all. The near pair is one unit from the listener and must give a single line at full
        // loudness.
        for (int i = 0; i < 5; ++i) {
            PlayOnce(event, {300, 0});
        }
        PlayOnce(event, {2, 1});
        PlayOnce(event, {2, 1});
        const std::string begun = Begun();
        const std::string near = std::string("1.000 0.0 ") + event;
        const size_t first = begun.find(near);
        EXPECT_NE(first, begun.npos) << begun;
        EXPECT_EQ(begun.find(near, first + 1), begun.npos) << "the second says nothing more";
    }
}

TEST_F(Sound, LettersThatComeInEachFrameAreHeardOneByOne) {
    auto& source = CreateObject("Typewriter").Add<SoundSource>();
    source.Clip = "Letter of a talk";
    BeginRecording();
    for (int i = 0; i < 60; ++i) {
        source.Play();
        StepFrame();
    }
    const std::string begun = EndRecording().StartedSounds;
    // Each sound begun is one line of the recording. Sixty calls in sixty frames must give 9 to 15
    // of them: neither one for each frame nor a single one that is forever begun anew.
    EXPECT_GT(std::ranges::count(begun, '\n'), 8);
    EXPECT_LT(std::ranges::count(begun, '\n'), 16);
}

TEST_F(Sound, WithoutATuneTheAirIsStillHeard) {
    BeginRecording();
    SoundInstance tune = CreateTune("event:/Talk/Of the forest");  // no music by its name
    tune.Start();
    Wait(4);
    EXPECT_EQ(EndRecording().StartedSounds.find("StillAir"), std::string::npos);
    // A second recording holds only what begins after the fade, so StillAir can't be left over
    // from the time when the tune played.
    BeginRecording();
    tune.FadeOut();
    Wait(4);
    EXPECT_NE(EndRecording().StartedSounds.find("StillAir"), std::string::npos);
}

TEST(VoiceMixer, WarningsStayClearUnderWater) {
    auto tone = std::make_shared<Recording>();
    for (int i = 0; i < kSampleRate; ++i) {
        tone->Samples.push_back(0.3f * std::sin(static_cast<float>(i) * 0.3f));  // 2,100 Hz
    }
    tone->Ready = true;
    for (const bool warns : {true, false}) {
        VoiceMixer mixer;
        const Voice voices[] = {{.Serial = 1, .Sound = tone, .Loop = true, .Clear = warns}};
        mixer.Show(voices, 1);
        std::vector<float> second(2 * kSampleRate);
        // The second call writes over the first second, which gives the muffling time to settle.
        // What is then measured is the steady state: nearly the full 0.3 for a warning, less than
        // half of it for the other voice.
        mixer.Mix(second);
        mixer.Mix(second);
        const float loudest = *std::ranges::max_element(second);
        EXPECT_TRUE(warns ? loudest > 0.29f : loudest < 0.15f) << loudest;
    }
}

TEST(VoiceMixer, NeverClipsAndFadesWhatIsNoLongerShown) {
    auto tone = std::make_shared<Recording>();
    for (int i = 0; i < kSampleRate; ++i) {
        tone->Samples.push_back(0.7f * std::sin(static_cast<float>(i) * 0.03f));
    }
    tone->Ready = true;
    std::vector<Voice> voices;
    // Thirty voices in step with each other would add up to a peak of 30 * 0.7 = 21, far above the
    // 0.9 that the mixer may give out.
    for (uint64_t serial = 1; serial <= 30; ++serial) {
        voices.push_back({.Serial = serial, .Sound = tone, .Loop = true});
    }
    VoiceMixer mixer;
    std::array<float, 2048> block;
    mixer.Show(voices, 0);
    for (int i = 0; i < 50; ++i) {
        mixer.Mix(block);
        EXPECT_LE(*std::max_element(block.begin(), block.end()), 0.9f);
    }
    mixer.Show({}, 0);
    // The samples are stereo pairs, so 2046 is the left one of the last frame. Starting from it
    // includes the seam between the two blocks, where a voice that was simply cut off would jump.
    float last = block[2046], jump = 0;
    mixer.Mix(block);
    for (size_t i = 0; i < block.size(); i += 2) {
        jump = std::max(jump, std::abs(block[i] - last));
        last = block[i];
    }
    EXPECT_LT(jump, 0.1f);
    // With the block above, the fade has five blocks of 1024 frames to reach exact zero.
    for (int i = 0; i < 4; ++i) {
        mixer.Mix(block);
    }
    EXPECT_EQ(block, (std::array<float, 2048>{}));
}

TEST(VoiceMixer, PlaysOnceHoweverLongItIsShown) {
    auto knock = std::make_shared<Recording>();
    knock->Samples.assign(100, 0.5f);
    knock->Ready = true;
    const Voice voices[] = {{.Serial = 1, .Sound = knock}};
    VoiceMixer mixer;
    std::array<float, 512> block;
    for (int i = 0; i < 3; ++i) {
        mixer.Show(voices, 0);
        mixer.Mix(block);
        // The 100 mono samples go to both channels, hence 200 values, and they fit into the 256
        // frames of the first block. Afterwards the same serial is still shown but must not start
        // again.
        EXPECT_EQ(std::count(block.begin(), block.end(), 0.5f), i == 0 ? 200 : 0);
    }
}

TEST_F(Sound, SoundsOnADeviceThatOpensAndClosesInTheMiddle) {
    // SDL knows no driver of this name, so opening fails. "dummy" is a driver of its own that
    // takes the sound and plays it nowhere.
    setenv("SDL_AUDIODRIVER", "nothing", 1);
    EXPECT_FALSE(OpenSoundDevice());
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_TRUE(OpenSoundDevice());
    SoundInstance wind = CreateSound("event:/_Chpt03_04_Desert/Wind");
    wind.Start();
    for (int i = 0; i < 30; ++i) {
        PlayOnce("event:/Hit/Physical", {static_cast<float>(i), 1e11f});
        StepFrame();
        // The device takes its sound in real time, so the loop sleeps to let it run between
        // frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(3));
    }
    CloseSoundDevice();
    StepFrame();
    EXPECT_TRUE(wind.IsPlaying());
}

// A full disk stands for a device that fails with the first sound it gets.
TEST_F(Sound, GoesOnWhenItsDeviceIsGone) {
    const std::string file = testing::TempDir() + "heard.raw";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", "/dev/full", 1);
    ASSERT_TRUE(OpenSoundDevice());
    // The device already open keeps writing to /dev/full, where each write fails for lack of
    // space. The new name counts only when FollowSoundDevice opens a device again.
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);  // the device that the system offers next
    SoundInstance wind = CreateSound("event:/_Chpt03_04_Desert/Wind");
    wind.Start();
    // Silence is written as zero bytes, so any other byte means that the wind has reached the new
    // device.
    const auto isHeard = [&file] {
        std::ifstream heard(file, std::ios::binary);
        return std::any_of(std::istreambuf_iterator<char>(heard), {}, [](char byte) { return byte != 0; });
    };
    // Gives up after 3000 rounds of 10 ms, about half a minute.
    for (int i = 0; i < 3000 && !isHeard(); ++i) {
        StepFrame();
        FollowSoundDevice();
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_TRUE(isHeard());
    CloseSoundDevice();
    std::filesystem::remove(file);
}

}  // namespace
}  // namespace host
