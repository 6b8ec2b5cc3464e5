/*
 * Feeds made-up device events to the input system and checks what the game sees of them frame by
 * frame. Keys, text, mouse, fingers and pads all go in through one feed, and StepFrame turns what
 * has arrived into the state of that frame. Events that come faster than frames are the main
 * concern: a short press or touch must still be seen. Pads can also be updated by hand, apart from
 * the frames.
 */
#include "host/input/input.h"

#include <gtest/gtest.h>

#include "host/input/devices.h"
#include "host/scene/world.h"

namespace host {
namespace {

class InputTest : public testing::Test {
protected:
    InputTest() { StartInput(); }
    ~InputTest() override { EndWorld(); }

    // Down, held and up as letters, for one frame each.
    static std::string Watch(KeyCode code, int frames) {
        // A frame with a press adds "Dh", one with a release "-U", a held one "h" and an idle one
        // "-". So "Dh-U-" means pressed, released and idle, over three frames.
        std::string seen;
        for (int i = 0; i < frames; ++i) {
            StepFrame();
            seen += KeyDown(code) ? "D" : "";
            seen += KeyHeld(code) ? "h" : "-";
            seen += KeyUp(code) ? "U" : "";
        }
        return seen;
    }

    InputFeed& feed = Devices();
};

TEST_F(InputTest, KeyCodesAndNamesMatch) {
    // Pads take blocks of 20 codes. Those from 330 stand for any pad and those from 350 for the
    // first, so the last button of the eighth is 350 + 7 * 20 + 19 = 509.
    struct Case {
        int Code;
        std::string_view Name;
    };
    for (auto [code, name] : std::initializer_list<Case>{{0, "None"},
                                                         {9, "Tab"},
                                                         {13, "Return"},
                                                         {27, "Escape"},
                                                         {32, "Space"},
                                                         {97, "A"},
                                                         {122, "Z"},
                                                         {271, "KeypadEnter"},
                                                         {273, "UpArrow"},
                                                         {276, "LeftArrow"},
                                                         {304, "LeftShift"},
                                                         {306, "LeftControl"},
                                                         {323, "Mouse0"},
                                                         {329, "Mouse6"},
                                                         {330, "JoystickButton0"},
                                                         {350, "Joystick1Button0"},
                                                         {509, "Joystick8Button19"}}) {
        EXPECT_EQ(KeyName(static_cast<KeyCode>(code)), name);
        EXPECT_EQ(static_cast<int>(KeyNamed(name)), code);
    }
    EXPECT_EQ(KeyName(KeyCode::F15), "F15");
    EXPECT_EQ(KeyName(KeyCode::LeftMeta), "LeftMeta");
    EXPECT_EQ(KeyName(KeyCode::Menu), "Menu");
    EXPECT_EQ(KeyName(KeyCode::Tilde), "Tilde");
    // One past the last code has no name, and an unknown name gives None; neither is an error.
    EXPECT_EQ(KeyName(static_cast<KeyCode>(510)), "");
    EXPECT_EQ(KeyNamed("Nonsense"), KeyCode::None);
    EXPECT_TRUE(std::is_sorted(AllKeyCodes().begin(), AllKeyCodes().end()));
}

TEST_F(InputTest, EveryPressShowsForWholeFrames) {
    feed.Key(KeyCode::J, true);
    EXPECT_EQ(Watch(KeyCode::J, 2), "Dhh");
    feed.Key(KeyCode::J, false);
    EXPECT_EQ(Watch(KeyCode::J, 2), "-U-");

    // Presses the key for less than a frame, once and twice.
    feed.Key(KeyCode::J, true);
    // The release comes before any frame has seen the press. It has to wait for the next frame, or
    // the press would be lost.
    feed.Key(KeyCode::J, false);
    EXPECT_EQ(Watch(KeyCode::J, 3), "Dh-U-");
    for (bool down : {true, false, true, false}) {
        feed.Key(KeyCode::J, down);
    }
    // For two quick presses only the end is fixed: after five frames the key must be up and not
    // stuck.
    EXPECT_EQ(Watch(KeyCode::J, 5).back(), '-');

    feed.Key(KeyCode::J, true);
    Watch(KeyCode::J, 1);
    EXPECT_TRUE(AnyKeyDown());
    feed.Key(KeyCode::J, true);  // the keyboard repeats the held key
    EXPECT_EQ(Watch(KeyCode::J, 1), "h");
    // A repeat counts as typing but not as a new press, so text fields can use it without the game
    // seeing another key down.
    EXPECT_TRUE(KeyTyped(KeyCode::J));
    EXPECT_FALSE(AnyKeyDown());
    feed.ReleaseAll();
    // Releasing everything counts as a real release and shows up in the next frame.
    EXPECT_EQ(Watch(KeyCode::J, 1), "-U");
    EXPECT_FALSE(AnyKeyHeld());
    EXPECT_FALSE(KeyHeld(KeyCode::None));
}

TEST_F(InputTest, TextLastsOneFrameWithoutControlCharacters) {
    // Both pieces arrive before the same frame and are joined; the backspace and the line break
    // are dropped.
    feed.Text("飯\b");
    feed.Text("a\n");
    StepFrame();
    EXPECT_EQ(TypedText(), "飯a");
    StepFrame();
    EXPECT_EQ(TypedText(), "");
}

TEST_F(InputTest, KeysMoveAxesSmoothlyAndSticksAtOnce) {
    feed.Key(KeyCode::D, true);
    StepFrame();
    EXPECT_EQ(AxisRaw("Horizontal"), 1);
    // A held key moves the axis by 0.05 a frame. With the 20 frames below that would be 1.05, so
    // the axis must stop at exactly 1.
    EXPECT_NEAR(Axis("Horizontal"), 0.05f, 1e-4f);
    EXPECT_TRUE(ButtonHeld("Horizontal"));
    for (int i = 0; i < 20; ++i) {
        StepFrame();
    }
    EXPECT_EQ(Axis("Horizontal"), 1);
    feed.Key(KeyCode::D, false);
    feed.Key(KeyCode::LeftArrow, true);
    StepFrame();
    // Turning round doesn't slide back from 1, which would take 20 frames at this pace. The axis
    // is past zero after one.
    EXPECT_LT(Axis("Horizontal"), 0);

    int pad = feed.PlugIn("Pad", PadMake::Xbox);
    feed.MovePad(pad, PadControl::LeftStickDown, 0.7f);
    StepFrame();
    // A stick sets its axis at once, without the smoothing of keys, and down is negative.
    EXPECT_FLOAT_EQ(Axis("Vertical"), -0.7f);
    EXPECT_FLOAT_EQ(Axis("Vertical_xbox"), -0.7f);
}

TEST_F(InputTest, MouseAndFingersAreOneListOfPointers) {
    feed.MoveMouse({100, 50});
    feed.Key(KeyCode::Mouse1, true);
    feed.TurnWheel({0, 1});
    // Wheel turns within a frame add up, and the sum is gone in the next frame.
    feed.TurnWheel({0, 1});
    feed.TouchDown(7, {10, 10});
    feed.TouchUp(7);  // within the frame
    StepFrame();
    // The mouse is always first in this list and the fingers follow, so finger 7 is at index 1.
    ASSERT_EQ(Pointers().size(), 2u);
    EXPECT_EQ(Pointers()[0].Place, (Vec2{100, 50}));
    EXPECT_EQ(Pointers()[0].Wheel.y, 2);
    EXPECT_TRUE(Pointers()[0].Right.Down);
    EXPECT_FALSE(Pointers()[0].Left.Held);
    EXPECT_EQ(Pointers()[1].Id, 7);
    EXPECT_TRUE(Pointers()[1].Left.Down);
    // The finger went down and up before the frame, yet each phase gets a frame of its own: Began,
    // then Ended, then gone.
    EXPECT_EQ(Touches()[0].Phase, TouchPhase::Began);
    StepFrame();
    EXPECT_EQ(MouseWheel().y, 0);
    EXPECT_EQ(Touches()[0].Phase, TouchPhase::Ended);
    // In its last frame the finger is still listed but no longer present.
    EXPECT_FALSE(Pointers()[1].Present);
    StepFrame();
    EXPECT_TRUE(Touches().empty());
}

TEST_F(InputTest, AFingerCountsAsAnyKeyAndOneLeadsThePointer) {
    feed.TouchDown(0, {300, 200});
    StepFrame();
    EXPECT_TRUE(AnyKeyDown() && AnyKeyHeld());
    // The first finger also leads the mouse's place. The second finger, further down, must not
    // pull it away.
    EXPECT_EQ(MousePlace(), (Vec2{300, 200}));
    feed.TouchMove(0, {320, 200});
    feed.TouchDown(1, {900, 100});
    feed.TouchMove(1, {960, 100});  // a flick, within the frame
    StepFrame();
    EXPECT_EQ(MousePlace(), (Vec2{320, 200}));
    // Index 2 is the second finger, after the mouse and the first one. Its touch shows where it
    // began, and the move waits for the next frame, so the flick isn't lost: 960 - 900 = 60.
    EXPECT_EQ(Pointers()[2].Place, (Vec2{900, 100}));
    StepFrame();
    EXPECT_EQ(Pointers()[2].Place, (Vec2{960, 100}));
    EXPECT_EQ(Touches()[1].Moved, (Vec2{60, 0}));
    feed.TouchUp(0);
    feed.TouchUp(1);
    StepFrame();
    EXPECT_FALSE(AnyKeyDown() || AnyKeyHeld());
}

TEST_F(InputTest, EachMakeNumbersItsButtonsItsOwnWay) {
    struct Case {
        PadMake Make;
        PadControl Control;
        int Button;
    };
    for (auto [make, control, button] :
         std::initializer_list<Case>{{PadMake::Xbox, PadControl::Action1, 0},
                                     {PadMake::Xbox, PadControl::Action3, 2},
                                     {PadMake::Xbox, PadControl::RightMenu, 7},
                                     {PadMake::PlayStation, PadControl::Action3, 0},
                                     {PadMake::PlayStation, PadControl::Action1, 1},
                                     {PadMake::PlayStation, PadControl::Action2, 2},
                                     {PadMake::PlayStation, PadControl::RightTrigger, 7},
                                     {PadMake::PlayStation, PadControl::RightMenu, 9},
                                     {PadMake::PlayStation, PadControl::TouchPad, 13}}) {
        int pad = feed.PlugIn("Pad", make);
        feed.MovePad(pad, control, 1);
        StepFrame();
        // Without a pad number the code stands for any pad, with 1 for the first. The button's
        // name finds the same press.
        EXPECT_TRUE(KeyDown(ButtonCode(button))) << button;
        EXPECT_TRUE(KeyHeld(ButtonCode(button, 1))) << button;
        EXPECT_TRUE(ButtonHeld("joystick 1 button " + std::to_string(button)));
        // Unplugging frees the place, so the next case is the first pad again. The button held on
        // it must come up as if it had been let go.
        feed.PlugOut(pad);
        StepFrame();
        EXPECT_TRUE(KeyUp(ButtonCode(button))) << button;
    }
}

TEST_F(InputTest, TheLastUsedPadIsActiveAndUpdatedByHand) {
    int first = feed.PlugIn("8BitDo Pro", PadMake::Xbox);
    int second = feed.PlugIn("DualSense", PadMake::PlayStation);
    ASSERT_EQ(PadNames().size(), 2u);
    // The pad's own name doesn't tell its make, so the list has to add it.
    EXPECT_NE(PadNames()[0].find("Xbox"), std::string::npos);
    EXPECT_EQ(PadNames()[1], "DualSense");

    UpdatePadsByHand(true);
    feed.MovePad(second, PadControl::RightMenu, 1);
    StepFrame();
    // While pads are updated by hand, a frame alone doesn't bring in their events; UpdatePads
    // does.
    EXPECT_FALSE(PadHeld(PadControl::RightMenu));
    UpdatePads();
    EXPECT_TRUE(PadDown(PadControl::RightMenu));
    StepFrame();
    // For the same reason a press stays new over a whole frame, until the next UpdatePads turns it
    // into a held button.
    EXPECT_TRUE(PadDown(PadControl::RightMenu));
    UpdatePads();
    EXPECT_FALSE(PadDown(PadControl::RightMenu));
    EXPECT_TRUE(PadHeld(PadControl::RightMenu));

    feed.MovePad(first, PadControl::LeftStickLeft, 0.6f);
    UpdatePads();
    EXPECT_EQ(LeftStick(), (Vec2{-0.6f, 0}));
    EXPECT_TRUE(PadHeld(PadControl::LeftStickLeft));
    // The first pad was used last and is now the active one. The button is still down on the
    // second pad but doesn't show.
    EXPECT_FALSE(PadHeld(PadControl::RightMenu));
    feed.PlugOut(first);
    // With the active pad gone the other takes over at once, without an update, and its held
    // button shows again.
    EXPECT_TRUE(PadHeld(PadControl::RightMenu));
    feed.PlugOut(second);
    EXPECT_FALSE(HasPad());
}

}  // namespace
}  // namespace host
