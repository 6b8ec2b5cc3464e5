/*
 * Feeds made-up key events and virtual joysticks into SDL and checks what the host's input
 * functions then report. The fixture starts SDL's video without a display, then the host's input,
 * then the real devices. Input takes two steps to arrive: PumpRealDevices fetches it from SDL, and
 * StepFrame makes it visible to queries such as KeyDown and LeftStick. The list of pad names is
 * read straight after a pump.
 */
#include "host/input/real_devices.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "host/input/input.h"
#include "host/input/pads.h"
#include "host/scene/world.h"

namespace host {
namespace {

class RealDevicesTest : public testing::Test {
protected:
    RealDevicesTest() {
        // SDL picks its video driver while the subsystem starts, so the hint has to come first.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        StartInput();
        OpenRealDevices();
    }
    ~RealDevicesTest() override {
        CloseRealDevices();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        EndWorld();
    }

    // Only queues the event. The scancode is the key's place on the board, the keycode is the
    // character that the layout gives it.
    static void Press(SDL_Scancode place, SDL_Keycode character, bool down) {
        SDL_Event event{};
        event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
        event.key.state = down ? SDL_PRESSED : SDL_RELEASED;
        event.key.keysym.scancode = place;
        event.key.keysym.sym = character;
        SDL_PushEvent(&event);
    }
};

TEST_F(RealDevicesTest, KeysGoByTheirCharacterWhereTheyHaveALatinOne) {
    struct Case {
        SDL_Scancode Place;
        SDL_Keycode Character;
        KeyCode Code;
    };
    // A letter or a full stop decides by itself: 'a' on the place of Q is A. With '&' or a
    // Cyrillic character the place decides, so 0x446 on the place of W is W.
    for (auto [place, character, code] :
         std::initializer_list<Case>{{SDL_SCANCODE_Q, 'a', KeyCode::A},       // French
                                     {SDL_SCANCODE_1, '&', KeyCode::Alpha1},  // French
                                     {SDL_SCANCODE_W, 0x446, KeyCode::W},     // Russian
                                     {SDL_SCANCODE_SLASH, 0x2e, KeyCode::Period},
                                     {SDL_SCANCODE_COMMA, 0x431, KeyCode::Comma},
                                     {SDL_SCANCODE_RETURN, SDLK_RETURN, KeyCode::Return},
                                     {SDL_SCANCODE_KP_ENTER, SDLK_KP_ENTER, KeyCode::KeypadEnter},
                                     {SDL_SCANCODE_KP_9, SDLK_KP_9, KeyCode::Keypad9},
                                     {SDL_SCANCODE_F12, SDLK_F12, KeyCode::F12},
                                     {SDL_SCANCODE_UP, SDLK_UP, KeyCode::UpArrow},
                                     {SDL_SCANCODE_LSHIFT, SDLK_LSHIFT, KeyCode::LeftShift}}) {
        Press(place, character, true);
        EXPECT_TRUE(PumpRealDevices());
        StepFrame();
        EXPECT_TRUE(KeyDown(code)) << KeyName(code);
        // The release has another character than the press, so it must be matched by its place.
        // Otherwise the first key would stay held.
        Press(place, 'x', false);  // the layout changed in between
        PumpRealDevices();
        StepFrame();
        EXPECT_FALSE(AnyKeyHeld()) << KeyName(code);
    }
}

TEST_F(RealDevicesTest, ControllersComeAndGo) {
    // With as many axes and buttons as SDL's controller enums have, the enum values can serve as
    // indices below.
    int index = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                          SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(index, 0) << SDL_GetError();
    PumpRealDevices();
    ASSERT_EQ(PadNames().size(), 1u);
    EXPECT_NE(PadNames()[0].find("Xbox"), std::string::npos);

    SDL_Joystick* device = SDL_JoystickOpen(index);
    SDL_JoystickSetVirtualButton(device, SDL_CONTROLLER_BUTTON_B, SDL_PRESSED);
    SDL_JoystickSetVirtualAxis(device, SDL_CONTROLLER_AXIS_LEFTX, 3000);  // a worn stick at rest
    // SDL's vertical axis grows downwards, so its minimum is a stick pushed fully up, which
    // LeftStick reports as +1.
    SDL_JoystickSetVirtualAxis(device, SDL_CONTROLLER_AXIS_LEFTY, SDL_JOYSTICK_AXIS_MIN);
    // The setters above only store values in the virtual device. SDL applies them at a later
    // joystick update.
    PumpRealDevices();
    PumpRealDevices();
    StepFrame();
    EXPECT_TRUE(PadDown(PadControl::Action2));
    EXPECT_TRUE(KeyDown(ButtonCode(1)));
    EXPECT_NEAR(LeftStick().y, 1, 0.01f);

    SDL_JoystickClose(device);
    SDL_JoystickDetachVirtual(index);
    // The button was never released, so the removal itself must let go of it.
    PumpRealDevices();
    StepFrame();
    EXPECT_TRUE(PadNames().empty());
    EXPECT_FALSE(AnyKeyHeld());
}

TEST_F(RealDevicesTest, APlayStationPadNumbersItsButtonsItsOwnWay) {
    SDL_VirtualJoystickDesc kind{};
    kind.version = SDL_VIRTUAL_JOYSTICK_DESC_VERSION;
    kind.type = SDL_JOYSTICK_TYPE_GAMECONTROLLER;
    // The description must ask for enough axes and buttons, too, or the enum values would not be
    // valid indices.
    kind.naxes = SDL_CONTROLLER_AXIS_MAX;
    kind.nbuttons = SDL_CONTROLLER_BUTTON_MAX;
    kind.vendor_id = 0x054c;
    kind.product_id = 0x0ce6;
    kind.name = "Wireless Controller";
    int index = SDL_JoystickAttachVirtualEx(&kind);
    ASSERT_GE(index, 0) << SDL_GetError();
    PumpRealDevices();
    ASSERT_EQ(PadNames().size(), 1u);
    EXPECT_EQ(PadNames()[0].find("Xbox"), std::string::npos) << PadNames()[0];

    SDL_Joystick* device = SDL_JoystickOpen(index);
    SDL_JoystickSetVirtualButton(device, SDL_CONTROLLER_BUTTON_A, SDL_PRESSED);  // the lowest button: cross
    PumpRealDevices();
    PumpRealDevices();
    StepFrame();
    // Button B had the number 1 on the pad of the test before. Here it belongs to button A, so
    // numbers depend on the kind of pad.
    EXPECT_TRUE(KeyDown(ButtonCode(1)));
    EXPECT_FALSE(KeyDown(ButtonCode(0)));
    SDL_JoystickClose(device);
    SDL_JoystickDetachVirtual(index);
}

}  // namespace
}  // namespace host
