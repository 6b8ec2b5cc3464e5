/*
 * Tests the engine's frame loop through the scenes, input states, devices and settings around it.
 * States that log their calls show when a switch happens and which request wins, and a battle that
 * counts its calls shows when it runs. Input goes in through simulated devices and takes effect
 * once a frame has been stepped or the input read. The last tests write the settings file, load
 * it, and check what is kept when it is damaged.
 */
#include "engine/hero_control_state.h"
#include "engine/joystick.h"
#include "engine/key_config.h"
#include "engine_fixture.h"
#include "host/storage/files.h"
#include "host/ui/canvas.h"
#include "progress/game_manager.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {
namespace {

// Logs the engine's calls.
class Logged : public UserInputState {
public:
    Logged(std::string name, std::vector<std::string>& log) : _name(std::move(name)), _log(log) {}

    // States to ask for from within Exit and Enter. OnExit is used up by the first exit, while
    // OnEnter asks again at each entry.
    std::shared_ptr<UserInputState> OnExit, OnEnter;

    void Enter(pellorin::MainEngine& engine) override {
        UserInputState::Enter(engine);
        Note("enter");
        if (OnEnter) {
            engine.SetNextInputState(OnEnter);
        }
    }
    void Initialize(pellorin::MainEngine&) override { Note("initialize"); }
    void Update(float, pellorin::MainEngine&) override {}
    void Exit() override {
        Note("exit");
        if (OnExit) {
            // Exit gets no engine as an argument, so it uses the member. The exchange clears the
            // request as it is made, so a later exit asks for nothing.
            Engine->SetNextInputState(std::exchange(OnExit, nullptr));
        }
    }
    void Hover(Rect&, pellorin::MainEngine&) override { Note("hover"); }
    void Click(Rect&, pellorin::MainEngine&) override { Note("click"); }
    void DoubleClick(Rect&, pellorin::MainEngine&) override { Note("double"); }

private:
    void Note(std::string_view what) { _log.push_back(_name + " " + std::string(what)); }
    std::string _name;
    std::vector<std::string>& _log;
};
// Behaves like Logged but is a type of its own, for telling the owners of two rectangles apart.
class Other : public Logged {
public:
    using Logged::Logged;
};

using Log = std::vector<std::string>;

TEST_F(Engine, StatesFollowEachOther) {
    Log log;
    auto a = std::make_shared<Logged>("a", log), b = std::make_shared<Logged>("b", log),
         c = std::make_shared<Logged>("c", log);
    engine().SetNextInputState(b);
    engine().SetNextInputState(a);
    EXPECT_NE(engine().CurrentState(), a) << "not before the frame's switch point";
    StepFrame();
    EXPECT_EQ(log, (Log{"a initialize", "a enter"})) << "the last request wins";

    log.clear();
    a->OnExit = c;
    c->OnEnter = b;
    // At the switch "a" exits and asks for "c", which replaces the request for "b". "c" asks for
    // "b" on entering, and the second frame shows that this request is gone and not just late.
    engine().SetNextInputState(b);
    StepFrame();
    StepFrame();
    EXPECT_EQ(log, (Log{"a exit", "c initialize", "c enter"}))
        << "Exit has the last word, and what Enter asks for is dropped";

    log.clear();
    // Asking for the current state leaves and enters it again, but it is initialized just once in
    // its life. Its request for "b" is dropped this time too.
    engine().SetNextInputState(c);
    StepFrame();
    EXPECT_EQ(log, (Log{"c exit", "c enter"}));
}

TEST_F(Engine, APageThatFailsBeforeItHasTheInputIsDropped) {
    struct Broken : RemadePage {
        void Update(pellorin::MainEngine&) override { throw std::runtime_error("a layer is missing"); }
    };
    // The exception must not get out of StepFrame: the engine catches it and lets go of the page.
    engine().StatusUi = std::make_shared<Broken>();
    StepFrame();
    EXPECT_EQ(engine().StatusUi, nullptr);
}

TEST_F(Engine, ThePointerReachesTheStateThatOwnsTheRectangle) {
    Log log;
    auto page = std::make_shared<Logged>("page", log);
    auto other = std::make_shared<Other>("other", log);
    Rect& own = CreateRect("Own", nullptr);
    Rect& foreign = CreateRect("Foreign", nullptr);
    MainEngine::RectToInputState = {{own, page}, {foreign, other}};
    // Gives the rectangles in the map their MouseInput, so the map must be filled first.
    MainEngine::FillMouseInput();
    auto& mouse = *foreign.Owner().Get<MouseInput>();

    EXPECT_FALSE(engine().IsOtherState(own, *page));
    // The question has effects: the owner of a foreign rectangle is told of the hover and becomes
    // the next state, which the following frame switches to.
    EXPECT_TRUE(engine().IsOtherState(foreign, *page));
    StepFrame();
    EXPECT_EQ(engine().CurrentState(), other);
    EXPECT_EQ(log, (Log{"other hover", "other initialize", "other enter"}));

    log.clear();
    // The time between two clicks must be measured even while the game's time stands still.
    SetTimeScale(0, "test");
    auto click = [&](int framesBefore) {
        for (int i = 0; i < framesBefore; ++i) {
            StepFrame();
        }
        mouse.OnPointerClick({});
    };
    // The second click comes 24 frames after the first and is reported both as a click and as a
    // double click. That uses up the pair, so the third, one frame later, counts as a first click
    // again. The fourth comes after 36 frames, too late to make a pair.
    click(0);
    click(24);
    click(1);
    click(36);
    EXPECT_EQ(log, (Log{"other click", "other click", "other double", "other click", "other click"}));

    DestroyNow(&own.Owner());
    // Drops the entries whose rectangles are destroyed, which leaves the foreign one.
    MainEngine::DistinctNavi();
    EXPECT_EQ(MainEngine::RectToInputState.size(), 1u);
}

TEST_F(Engine, OneLastsThroughAllScenes) {
    RegisterScene("Empty", [](std::string_view) {});
    MainEngine* before = &engine();
    std::vector<int> objects;
    for (const char* scene : {"Empty", "NewEntrance", "_title", "Empty"}) {
        engine().HeroControlState->GotoMainTitle();
        LoadScene(scene);
        for (int i = 0; i < 4; ++i) {
            StepFrame();
        }
        EXPECT_EQ(&engine(), before);
        objects.push_back(ObjectCount());
    }
    // The first and the last scene are the same empty one, so any object left behind by the title
    // in between would show as a difference.
    EXPECT_EQ(objects.front(), objects.back()) << "the title takes its pages along";
}

TEST_F(Engine, AnIndexMovesThroughAGrid) {
    Object& canvas = CreateCanvas("Canvas").Owner();
    std::vector<Ref<Rect>> rects;
    for (int i = 0; i < 10; ++i) {
        rects.push_back(CreateRect("Cell", &canvas, {50, 50}, {60.0f * static_cast<float>(i % 4), 0}));
    }
    struct Case {
        KeyCode Key;
        int From, To;
    };
    constexpr int kWidth = 4;
    // The ten cells fill rows of four, and steps count on past the ends: down from 8 gives 12,
    // which is 2, and up from 1 gives -3, which is 7. Right from 9 comes round to 0. A sideways
    // step out of the first or last column, from 4 or 3, stays where it is but still counts as
    // handled. A key without a direction returns false.
    for (const Case& one : {Case{KeyCode::S, 8, 2},
                            {KeyCode::W, 1, 7},
                            {KeyCode::D, 9, 0},
                            {KeyCode::A, 4, 4},
                            {KeyCode::D, 3, 3},
                            {KeyCode::F9, 3, 3}}) {
        Devices().Key(one.Key, true);
        // Reads the key without running a frame, so the press is still fresh when GridNavigate
        // looks at it. The frame at the end of the loop reads the release.
        ReadInput(kFrameSeconds);
        int index = one.From;
        EXPECT_EQ(GridNavigate(kWidth, rects, index, engine()), one.Key != KeyCode::F9);
        EXPECT_EQ(index, one.To);
        Devices().Key(one.Key, false);
        StepFrame();
    }
}

// A battle that counts the engine's calls.
class FakeBattle : public BattleRuntime {
public:
    int Updates = 0, Steps = 0, Ends = 0;
    // The state is passed by value, so the coroutine keeps it alive while it waits for the next
    // frame.
    Routine Start(std::shared_ptr<HeroControlState> state) override {
        co_await NextFrame();
        state->FadedOut = true;
    }
    void Update(float, HeroControlState&) override { ++Updates; }
    void FixedUpdate() override { ++Steps; }
    void OnDestroy() override { ++Ends; }
};

TEST_F(Engine, TheBattleRunsWhileNothingElseHasTheInput) {
    std::vector<std::shared_ptr<FakeBattle>> battles;
    // The factory keeps each battle in the list as well, so its counts can be read after the
    // engine has let go of it. It refers to a local variable and is therefore taken back at the
    // end of the test.
    BattleRuntime::Make = [&](AssetManager&, Object&) { return battles.emplace_back(new FakeBattle); };
    RegisterScene("Stage", [](std::string_view) {});
    RegisterScene("BattleManagerPelko2", [](std::string_view) { CreateObject("Root"); });
    auto frames = [](int count) {
        for (int i = 0; i < count; ++i) {
            StepFrame();
        }
    };
    LoadSceneBeside("BattleManagerPelko2");
    frames(3);
    EXPECT_TRUE(battles.empty()) << "the title is on";

    // Loading this scene ends the title and the battle scene loaded beside it, so the latter is
    // loaded again.
    LoadScene("Stage");
    LoadSceneBeside("BattleManagerPelko2");
    frames(5);
    ASSERT_EQ(battles.size(), 1u);
    FakeBattle& battle = *battles[0];
    EXPECT_TRUE(engine().HeroControlState->FadedOut);
    EXPECT_GT(battle.Updates, 0);
    EXPECT_GT(battle.Steps, 0);

    QSManager::Instance->SetTalking(true);
    frames(3);
    QSManager::Instance->SetTalking(false);
    // The count is reset after the dialogue has ended, so it covers the waiting time alone. Five
    // frames are about 0.083 seconds and still within it, while eight are about 0.133 and past it.
    battle.Updates = 0;
    frames(5);
    EXPECT_EQ(battle.Updates, 0) << "it waits a tenth of a second after a dialogue";
    frames(3);
    EXPECT_GT(battle.Updates, 0);

    Log log;
    engine().SetNextInputState(std::make_shared<Logged>("menu", log));
    // The switch takes one frame, in which the battle may still run, so the counts are reset after
    // it.
    frames(1);
    battle.Steps = battle.Updates = 0;
    frames(5);
    EXPECT_EQ(battle.Steps + battle.Updates, 0);
    engine().SetNextInputState(engine().HeroControlState);
    frames(5);
    EXPECT_GT(battle.Steps, 0);

    // Unloading the scene ends its battle once, and loading it again makes a new battle instead of
    // reviving the old one.
    UnloadScene(FindScene("BattleManagerPelko2"));
    frames(2);
    EXPECT_EQ(battle.Ends, 1);
    LoadSceneBeside("BattleManagerPelko2");
    frames(3);
    EXPECT_EQ(battles.size(), 2u);
    BattleRuntime::Make = nullptr;
}

// Reads an input as the game's components do.
class Asker : public Component {
public:
    int Downs = 0;
    void Update(float) override { Downs += MainEngine::Instance()->Input->Jump.IsDown(); }
};

TEST_F(Engine, APressIsSeenOnceByEverybody) {
    auto& asker = CreateObject("Asker").Add<Asker>();
    StepFrame();
    Devices().Key(KeyCode::Space, true);
    // The key is held for five frames, but it counts as going down in the first alone.
    for (int i = 0; i < 5; ++i) {
        StepFrame();
    }
    EXPECT_EQ(asker.Downs, 1);
    Devices().Key(KeyCode::Space, false);
    StepFrame();

    int pad = Devices().PlugIn("Xbox One Controller", PadMake::Xbox);
    StepFrame();
    Devices().MovePad(pad, PadControl::Action1, 1);
    StepFrame();
    // The second frame shows that a held pad button isn't counted twice either.
    StepFrame();
    EXPECT_EQ(asker.Downs, 2);
    EXPECT_TRUE(Joystick::IsUsing());
    EXPECT_FALSE(Joystick::IsPlayStation());
    Devices().PlugOut(pad);
    StepFrame();
    EXPECT_FALSE(Joystick::IsConnected());
}

TEST_F(Engine, ConfiguredKeysReplaceTheDefaults) {
    SaveUniversal& settings = SaveUniversal::Current;
    // Ten zeros: an entry of zero means that nothing is configured, so the default keys stay.
    settings.keyboardKeyConfigs = std::vector<int>(10);
    EXPECT_EQ(input().Jump.Keys().size(), 2u) << "no key is configured yet";
    settings.keyboardKeyConfigs[6] = static_cast<int>(KeyCode::J);
    Devices().Key(KeyCode::Space, true);
    StepFrame();
    // The configured key replaces both defaults of Jump, while Confirm still answers to Space.
    EXPECT_FALSE(input().Jump.IsPressing());
    EXPECT_TRUE(input().Confirm.IsPressing());

    EXPECT_TRUE(SaveUniversal::SameKey(KeyCode::J, InputName::Jump));
    EXPECT_EQ(SaveUniversal::FindBy(InputName::Jump).KeyCodes.size(), 1u)
        << "no key that it doesn't answer to";
    EXPECT_EQ(SaveUniversal::FindBy(InputName::Interact).KeyCodes, std::vector{KeyCode::E});
    EXPECT_EQ(SaveUniversal::FindBy(InputName::UISystem).KeyCodes.size(), 0u);
    EXPECT_TRUE(SaveUniversal::HasKey(KeyCode::J));
    EXPECT_FALSE(SaveUniversal::HasKey(KeyCode::F9));

    settings.joystickConfigs = {0, 0, static_cast<int>(PadControl::Action4)};
    EXPECT_EQ(input().Jump.GetJoystickButtons()[0], PadControl::Action4);
    // Its place lies beyond the three entries, so the default buttons stay.
    EXPECT_EQ(input().Interact.GetJoystickButtons().size(), 2u) << "the list is too short for it";
}

TEST_F(Engine, TheStickMeansOneDirectionOrNone) {
    int pad = Devices().PlugIn("Wireless Controller", PadMake::PlayStation);
    struct Case {
        float Right, Up;
        bool MeansRight, MeansUp;
    };
    // The direction with the stronger tilt wins, and an exact diagonal means neither.
    for (const Case& one :
         {Case{0.5f, 0.6f, false, true}, {0.6f, 0.6f, false, false}, {0.9f, 0.6f, true, false}}) {
        Devices().MovePad(pad, PadControl::LeftStickRight, one.Right);
        Devices().MovePad(pad, PadControl::LeftStickUp, one.Up);
        StepFrame();
        EXPECT_EQ(input().Right.IsPressing(), one.MeansRight) << one.Right << " " << one.Up;
        EXPECT_EQ(input().Up.IsPressing(), one.MeansUp) << one.Right << " " << one.Up;
        // This reading is looser: it already holds at 0.5 in the first case, where Right isn't
        // pressed.
        EXPECT_TRUE(input().Right.GetAxisAsButton()) << "any tilt will do";
    }
    EXPECT_TRUE(Joystick::IsPlayStation());
    Devices().PlugOut(pad);
}

TEST_F(Engine, AFingerMovesAndJumps) {
    auto frames = [&](int count) {
        for (int i = 0; i < count; ++i) {
            input().VirtualStickUpdate();
            StepFrame();
        }
    };
    frames(4);
    // The first finger rests on the jump button at the lower right. The second, on the left,
    // becomes the centre of the stick.
    Devices().TouchDown(1, {1220, 45});
    frames(2);
    Devices().TouchDown(0, {200, 300});
    frames(2);
    EXPECT_TRUE(input().Jump.IsPressing()) << "the other thumb doesn't let go for it";
    struct Case {
        Vec2 Drag;
        UserInputKey* Meant;
    };
    // Drags count from where the finger came down. One of 20 is too short to mean anything, and
    // beyond that the longer side decides. Unlike the pad's stick, an even diagonal isn't ignored
    // here but goes to Up.
    for (const Case& one : {Case{{20, 0}, nullptr},
                            {{40, 30}, &input().Right},
                            {{-40, 0}, &input().Left},
                            {{40, 40}, &input().Up},
                            {{130, -250}, &input().Down}}) {
        Devices().TouchMove(0, Vec2{200, 300} + one.Drag);
        frames(2);
        for (UserInputKey* key : input().GetAxis()) {
            EXPECT_EQ(key->IsPressing(), key == one.Meant) << key->Name << one.Drag.x;
        }
    }
    // Holds the signs of the last drag, 130 to the right and 250 down.
    EXPECT_EQ(input().LookingDireciton, (Vec2{1, -1}));

    // The fingers are still down, so this shows that removing the virtual input lets go of its
    // keys.
    input().Destroy();
    StepFrame();
    StepFrame();
    EXPECT_FALSE(input().Jump.IsPressing());
    EXPECT_FALSE(FindScene("VirtualInput"));
}

// --- The settings file ---

constexpr std::string_view kSettings = "SaveUniversal.sav";

TEST_F(Engine, SettingsAreWrittenExactlyAndReadBack) {
    SaveUniversal::Default.Save();
    // The text is compared byte for byte, so the order and spelling of the members are fixed, and
    // a new setting has to be added here as well.
    EXPECT_EQ(ReadFile(kSettings),
              R"({"keyboardKeyConfigs":[],"keyboardKeyConfigs2":[],"joystickConfigs":[],)"
              R"("showChapter2Weapons":false,"showChapter2Cuisine":false,"Tutored":false,"MaxDifficulty":2,)"
              R"("Language_String":"English","FullScreen":true,"ScreenWidth":1280,"SFXVolume":100,)"
              R"("BGMVolume":100,"ScreenHeight":700})");

    WriteFile(kSettings, R"({"Language_String":"Japanese","BGMVolume":250,"joystickConfigs":[3]})");
    ASSERT_TRUE(SaveUniversal::Load());
    const SaveUniversal& settings = SaveUniversal::Current;
    EXPECT_EQ(settings.Language_String, "Japanese");
    // A volume above the range is cut to 100.
    EXPECT_EQ(settings.BGMVolume, 100);
    EXPECT_EQ(settings.SFXVolume, 0) << "a missing member is zero";
    EXPECT_EQ(settings.joystickConfigs, std::vector{3});
}

TEST_F(Engine, DamagedSettingsAreKeptAside) {
    SaveUniversal::Current.Language_String = "Korean";
    EXPECT_FALSE(SaveUniversal::Load()) << "there is no file";
    // An empty file, a cut one, one of the wrong kind and one that isn't text are each moved out
    // of the way, and the settings in memory stay as they were.
    for (std::string_view damaged : {"", "{\"Language_Str", "[1,2]", "\xff\xfe"}) {
        WriteFile(kSettings, damaged);
        EXPECT_FALSE(SaveUniversal::Load());
        EXPECT_EQ(SaveUniversal::Current.Language_String, "Korean");
        EXPECT_FALSE(FileExists(kSettings));
    }
    EXPECT_TRUE(FileExists("SaveUniversal.sav.damaged"));

    constexpr std::string_view kPartly =
        R"({"Language_String":"German","SFXVolume":{},"joystickConfigs":[{}]})";
    WriteFile(kSettings, kPartly);
    EXPECT_TRUE(SaveUniversal::Load());
    EXPECT_EQ(SaveUniversal::Current.Language_String, "German") << "what can be read counts";
    // A volume of the wrong kind comes out as 100, whereas a missing one is read as zero.
    EXPECT_EQ(SaveUniversal::Current.SFXVolume, 100);
    // A file that can be read in part is loaded but still kept aside. The four files before it
    // have taken the earlier names, so this one gets the number 5.
    EXPECT_EQ(ReadFile("SaveUniversal.sav.damaged5"), kPartly);
}

}  // namespace
}  // namespace pellorin
