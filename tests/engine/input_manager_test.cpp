/*
 * Moves simulated keys, sticks and the mouse, steps frames, and checks what the input layer makes
 * of them. A device change is seen after a step; CheckKeyInputs then lets the decider choose the
 * current scheme, and RuntimeUpdate turns that scheme's input into a looking direction. Other
 * cases read schemes by input name, through combat input components, through key binds or through
 * an on-screen viewer. The decider is reached through one static instance, so the order of calls
 * within a case matters.
 */
#include "engine/input_manager.h"

#include "engine/combat_input.h"
#include "engine/input_viewer.h"
#include "engine_fixture.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "progress/game_manager.h"
#include "stand_ins.h"

namespace pellorin {
namespace {

// A hero with a fixed position and a switchable facing, so the looking directions expected below
// can be worked out by hand from (1, 1).
class Aimer : public StandInHero {
public:
    bool IsTurned = false;

    bool FacesRight() const override { return !IsTurned; }
    Vec2 WorldPosition() const override { return {1, 1}; }
};

TEST_F(Engine, TheKeySchemeFollowsTheDeviceInUse) {
    InputScenarioDecider& decider = *QSManager::Instance->InputScenarioDecider;
    int pad = Devices().PlugIn("Xbox Pad", PadMake::Xbox);
    StepFrame();
    // The check runs while the key is still down. The release and the second frame come after it,
    // so the next call starts with this key up and the returned scheme is the one that outlasts
    // the key.
    auto hold = [&](KeyCode key) {
        Devices().Key(key, true);
        StepFrame();
        decider.CheckKeyInputs();
        Devices().Key(key, false);
        StepFrame();
        return decider.InputScenario;
    };
    EXPECT_EQ(hold(KeyCode::F9), InputScenario::MouseKeyboard) << "the first one";
    EXPECT_TRUE(IsPointerShown());
    EXPECT_EQ(hold(KeyCode::J), InputScenario::PureKeyboard);
    EXPECT_FALSE(IsPointerShown());
    // J stays down across the next call, so keyboard and controller are both active in the same
    // check.
    Devices().Key(KeyCode::J, true);
    EXPECT_EQ(hold(KeyConfigXbox::A_Button), InputScenario::Xbox) << "the controller wins";
    Devices().Key(KeyCode::J, false);
    StepFrame();
    EXPECT_EQ(hold(KeyCode::F9), InputScenario::Xbox) << "and stays";
    EXPECT_TRUE(InputManager::Xbox);
    Devices().PlugOut(pad);
}

TEST_F(Engine, WhoAimsByTheRightStickWalksWhereHeWants) {
    InputScenarioDecider& decider = *QSManager::Instance->InputScenarioDecider;
    const int pad = Devices().PlugIn("Xbox Pad", PadMake::Xbox);
    // The order matters: the frame takes in the stick, the check may switch schemes, and only then
    // is the current one asked to update. Sticks keep their tilt between calls, so a later call
    // adds to what the earlier ones left.
    const auto look = [&](PadControl stick, float amount) {
        Devices().MovePad(pad, stick, amount);
        StepFrame();
        decider.CheckKeyInputs();
        decider.Current->RuntimeUpdate(false);
        return decider.Current->LookingDirection;
    };
    EXPECT_EQ(look(PadControl::LeftStickRight, 0.75f).x, LookDirectionBase::Length)
        << "however far it is tilted";
    EXPECT_EQ(decider.InputScenario, InputScenario::Xbox) << "a tilted stick is enough";
    EXPECT_LT(look(PadControl::RightStickLeft, 1).x, -1) << "while he walks to the right";
    // Walking stops first while the right stick is still tilted, then that stick is let go as
    // well. With both at rest the last direction has to stay.
    look(PadControl::LeftStickRight, 0);
    EXPECT_LT(look(PadControl::RightStickLeft, 0).x, -1) << "until he walks again";
    EXPECT_GT(look(PadControl::LeftStickRight, 1).x, 1);
    Devices().PlugOut(pad);
}

TEST_F(Engine, SchemesAnswerWithTheNamedInputs) {
    Object& own = CreateObject("LeftAxis");
    Object& jump = CreateObject("Jump", &own);
    jump.Add<InputKey>();
    CreateObject("Elsewhere", &own).Add<InputKey>();
    auto& scheme = own.Add<InputManager>();
    // Inputs without a child of their own are looked up in the base. Jump has a child here and is
    // answered by it, Dodge and Roll have none.
    scheme.Base = QSManager::Instance->InputScenarioDecider->Inputs[0];
    StepFrame();
    EXPECT_EQ(scheme.InputScenario, InputScenario::PureKeyboard);
    EXPECT_EQ(&scheme.GetKey(InputName::Jump)->Owner(), &jump);

    Devices().Key(KeyCode::LeftShift, true);
    ReadInput(kFrameSeconds);
    EXPECT_TRUE(scheme.Press(InputName::Dodge)) << "from its base";
    EXPECT_TRUE(scheme.GetKey(InputName::Roll)->Down());
    EXPECT_TRUE(InputManager2::IsDown(InputName::Dodge));
    EXPECT_FALSE(InputManager2::IsDown(static_cast<InputName>(77)));

    // The log count runs on, so the difference is compared. Two failed presses of the same input
    // add one error, as a missing name is reported once.
    int errors = LogErrors();
    EXPECT_FALSE(scheme.Press(InputName::Reload));
    EXPECT_FALSE(scheme.Press(InputName::Reload));
    EXPECT_EQ(LogErrors(), errors + 1);
    EXPECT_EQ(LastLogError(), "not found : Reload");
}

TEST_F(Engine, FightersReadTheSchemeInUseOrSeveralAtOnce) {
    InputScenarioDecider& decider = *QSManager::Instance->InputScenarioDecider;
    decider.CheckKeyInputs();
    auto& current = CreateObject("Current").Add<PlayerInput2>();
    current.InputScenarioDecider = &decider;
    Object& keys = CreateObject("Keys");
    for (const char* name : {"MainAttack", "SubAttack", "Jump", "Dodge"}) {
        CreateObject(name, &keys).Add<InputKey>();
    }
    auto& joined = CreateObject("Joined").Add<InputConverter>();
    // The first scheme has no keys at all, so what the converter reports must come from the
    // second.
    joined.Scenarios = {CreateObject("Empty").Add<InputManager>(), keys.Add<InputManager>()};
    StepFrame();
    // Counting starts after the first frame; the frames that follow, with keys pressed and
    // released, must add no error.
    const int errors = LogErrors();
    Devices().Key(KeyCode::LeftShift, true);
    Devices().Key(KeyCode::D, true);
    StepFrame();
    // A second frame is stepped before the checks, here and after the release, so a value handed
    // on one frame late still counts.
    StepFrame();
    EXPECT_TRUE(current.CombatInputData.Dash);
    EXPECT_TRUE(current.CombatInputData.Arrows.Right);
    EXPECT_FALSE(current.CombatInputData.Jump);
    EXPECT_TRUE(joined.CombatInputData.Dash);
    EXPECT_FALSE(joined.CombatInputData.Arrows.Right) << "it joins four keys only";
    Devices().Key(KeyCode::LeftShift, false);
    Devices().Key(KeyCode::D, false);
    StepFrame();
    StepFrame();
    EXPECT_FALSE(joined.CombatInputData.Dash);
    EXPECT_EQ(LogErrors(), errors);
}

TEST_F(Engine, KeysBoundToAStickWaitForBoth) {
    const KeyCodeBind bind{.Keys = {KeyCode::J}, .Axis = {.Up = true}};
    // J is held in both rounds, but the bind also wants the axis up, which W supplies in the
    // second. J alone is therefore not enough.
    for (const auto& [keys, holds] :
         {std::pair(std::vector{KeyCode::J}, false), {{KeyCode::J, KeyCode::W}, true}}) {
        for (KeyCode key : keys) {
            Devices().Key(key, true);
        }
        for (int i = 0; i < 60; ++i) {  // keys move an axis gradually
            StepFrame();
        }
        EXPECT_EQ(bind.Check(), holds);
        EXPECT_EQ(InputManager::CheckAxis(InputName::Up, false), holds);
    }
    EXPECT_FALSE(InputManager::CheckAxis(InputName::Jump, false)) << "no direction";
    // A bind that asks for nothing counts as fulfilled.
    EXPECT_TRUE(KeyCodeBind().Check());
}

TEST_F(Engine, AViewerShowsWhatIsPressed) {
    auto& viewer = CreateObject("Viewer").Add<InputViewer>();
    // Kept disabled until the buttons are generated and the cover, knot and axis ends are
    // assigned, so no frame runs it half set up.
    viewer.SetEnabled(false);
    InputScenarioDecider& decider = *QSManager::Instance->InputScenarioDecider;
    decider.CheckKeyInputs();
    viewer.Generate();
    // An assertion that ends the case, because the first button is read right below.
    ASSERT_EQ(viewer.Buttons.size(), decider.Current->Inputs.size());
    ButtonPair& confirm = *viewer.Buttons[0];
    EXPECT_EQ(confirm.Owner().Name(), "Confirm");
    confirm.Show = CreateObject("Cover");

    auto& axis = CreateObject("Horizontal").Add<AxisPair>();
    axis.Min = CreateObject("Min");
    axis.Max = CreateObject("Max");
    // The knot moves between the ends at 0 and 4: an axis at rest puts it halfway at 2, and one
    // pushed fully to the right puts it at 4.
    axis.Max->SetPosition({4, 0, 0});
    axis.Knot = CreateObject("Knot");
    viewer.Axes = {axis};
    viewer.SetEnabled(true);
    StepFrame();
    EXPECT_EQ(axis.Knot->Position().x, 2);
    // The cover works in reverse: it is active while the key is up and hidden while Return is
    // down.
    EXPECT_TRUE(confirm.Show->IsActive());
    Devices().Key(KeyCode::Return, true);
    Devices().Key(KeyCode::D, true);
    for (int i = 0; i < 60; ++i) {
        StepFrame();
    }
    EXPECT_EQ(axis.Knot->Position().x, 4);
    EXPECT_FALSE(confirm.Show->IsActive());
}

TEST_F(Engine, TheHeroLooksWhereTheDeviceInUsePoints) {
    auto& hero = CreateObject("Hero").Add<Aimer>();
    IHero::Instance = hero;
    CreateObject("Camera").Add<Camera>();
    StepFrame();
    auto& scheme = CreateObject("Scheme").Add<InputManager>();
    auto look = [&] {
        StepFrame();
        scheme.RuntimeUpdate(false);
        return scheme.LookingDirection;
    };
    scheme.MouseLook = true;
    EXPECT_EQ(look(), Vec2{}) << "nobody has touched the mouse yet";
    // The direction is the mouse's world position less the hero's: (1, 2) - (1, 1) gives (0, 1).
    // The next point gives (3, 0), which is cut to a length of 1.5. The way through screen
    // coordinates costs some precision, hence the tolerance.
    Devices().MoveMouse(Camera::Main()->WorldToScreen({1, 2, 0}));
    EXPECT_NEAR((look() - Vec2{0, 1}).Length(), 0, 1e-3f);
    Devices().MoveMouse(Camera::Main()->WorldToScreen({4, 1, 0}));
    EXPECT_NEAR((look() - Vec2{1.5f, 0}).Length(), 0, 1e-3f) << "no farther than it reaches";

    scheme.MouseLook = false;
    int pad = Devices().PlugIn("Xbox Pad", PadMake::Xbox);
    Devices().MovePad(pad, PadControl::LeftStickLeft, 1);
    Vec2 left = look();
    EXPECT_LT(left.x, -0.5f);
    Devices().MovePad(pad, PadControl::LeftStickLeft, 0);
    hero.IsTurned = true;
    EXPECT_EQ(look(), left) << "it stays where it was";
    hero.IsTurned = false;
    // With the stick at rest the sign of x follows the hero's facing while y is kept, so turning
    // him right mirrors the earlier direction.
    EXPECT_EQ(look(), (Vec2{-left.x, left.y})) << "ahead, whatever has turned him";
    Devices().PlugOut(pad);
    IHero::Instance = nullptr;

    scheme.MouseLooks.clear();
    scheme.MouseLooks.push_back(std::make_unique<MouseLookLoystickRight>());
    Devices().MoveMouse({10, 10});
    // This result is dropped; the call takes in (10, 10) as the point from which the next move is
    // measured. That move is (390, 290), yet the answer is (2, -1), so it is a limit and not the
    // move scaled down.
    look();
    Devices().MoveMouse({400, 300});
    EXPECT_EQ(look(), (Vec2{2, -1})) << "pushed as far as it goes";
}

}  // namespace
}  // namespace pellorin
