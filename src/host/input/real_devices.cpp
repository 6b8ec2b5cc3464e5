/*
 * Translates SDL's events into reports to Devices(), the game's own record of its input.
 * OpenRealDevices must run first: it sets SDL's hints, starts the controller part of SDL and opens
 * the controllers that are already connected. After that, PumpRealDevices empties SDL's queue on
 * each call, and Take hands an event to the function for its kind, which converts numbers,
 * positions and key codes. What has to be remembered between events is kept in `machine`, and
 * HasFocus and TakeRedrawRequest answer from it. CloseRealDevices gives the controllers back and
 * resets that state.
 */
#include "host/input/real_devices.h"

#include <SDL.h>

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "host/base/log.h"
#include "host/drawing/screen.h"
#include "host/input/devices.h"

namespace host {
namespace {

// How far a stick or trigger is moved, from 0 to 1. Below the dead zone it counts as released, because worn
// sticks and triggers never rest at exactly 0. From kFullStickAmount on, a stick counts as fully moved.
constexpr float kStickDeadZone = 0.2f;
constexpr float kFullStickAmount = 0.95f;
// Triggers are only cut off here, not rescaled as the sticks are, so the smallest amount reported
// above zero is 0.05.
constexpr float kTriggerDeadZone = 0.05f;

// One row covers a run of keys. This only works where SDL's scancodes and the values of KeyCode
// both count up without gaps over the whole run.
struct KeyRow {
    SDL_Scancode Place;
    KeyCode Code;
    int Count = 1;  // number of keys; their scancodes and key codes count up from `Place` and `Code`
};
// Keys that are recognised by their position: the digits, because some keyboards have other characters there,
// and keys without a character. All other keys are recognised by their character.
constexpr KeyRow kKeys[] = {
    {SDL_SCANCODE_1, KeyCode::Alpha1, 9},
    {SDL_SCANCODE_0, KeyCode::Alpha0},
    {SDL_SCANCODE_CAPSLOCK, KeyCode::CapsLock},
    {SDL_SCANCODE_F1, KeyCode::F1, 12},
    {SDL_SCANCODE_F13, KeyCode::F13, 3},
    {SDL_SCANCODE_PRINTSCREEN, KeyCode::Print},
    {SDL_SCANCODE_SCROLLLOCK, KeyCode::ScrollLock},
    {SDL_SCANCODE_PAUSE, KeyCode::Pause},
    {SDL_SCANCODE_INSERT, KeyCode::Insert},
    {SDL_SCANCODE_HOME, KeyCode::Home},
    {SDL_SCANCODE_PAGEUP, KeyCode::PageUp},
    {SDL_SCANCODE_DELETE, KeyCode::Delete},
    {SDL_SCANCODE_END, KeyCode::End},
    {SDL_SCANCODE_PAGEDOWN, KeyCode::PageDown},
    {SDL_SCANCODE_RIGHT, KeyCode::RightArrow},
    {SDL_SCANCODE_LEFT, KeyCode::LeftArrow},
    {SDL_SCANCODE_DOWN, KeyCode::DownArrow},
    {SDL_SCANCODE_UP, KeyCode::UpArrow},
    {SDL_SCANCODE_NUMLOCKCLEAR, KeyCode::Numlock},
    {SDL_SCANCODE_KP_DIVIDE, KeyCode::KeypadDivide},
    {SDL_SCANCODE_KP_MULTIPLY, KeyCode::KeypadMultiply},
    {SDL_SCANCODE_KP_MINUS, KeyCode::KeypadMinus},
    {SDL_SCANCODE_KP_PLUS, KeyCode::KeypadPlus},
    {SDL_SCANCODE_KP_ENTER, KeyCode::KeypadEnter},
    {SDL_SCANCODE_KP_1, KeyCode::Keypad1, 9},
    {SDL_SCANCODE_KP_0, KeyCode::Keypad0},
    {SDL_SCANCODE_KP_PERIOD, KeyCode::KeypadPeriod},
    {SDL_SCANCODE_KP_EQUALS, KeyCode::KeypadEquals},
    {SDL_SCANCODE_APPLICATION, KeyCode::Menu},
    {SDL_SCANCODE_HELP, KeyCode::Help},
    {SDL_SCANCODE_SYSREQ, KeyCode::SysReq},
    {SDL_SCANCODE_CLEAR, KeyCode::Clear},
    {SDL_SCANCODE_LCTRL, KeyCode::LeftControl},
    {SDL_SCANCODE_LSHIFT, KeyCode::LeftShift},
    {SDL_SCANCODE_LALT, KeyCode::LeftAlt},
    {SDL_SCANCODE_LGUI, KeyCode::LeftMeta},
    {SDL_SCANCODE_RCTRL, KeyCode::RightControl},
    {SDL_SCANCODE_RSHIFT, KeyCode::RightShift},
    {SDL_SCANCODE_RALT, KeyCode::RightAlt},
    {SDL_SCANCODE_RGUI, KeyCode::RightMeta},
};

struct ButtonRow {
    SDL_GameControllerButton Button;
    PadControl Control;
};
// A button that has no row here is ignored by PressButton. SDL names the buttons by their place on
// an Xbox controller, so A is the lowest one whatever is printed on it.
constexpr ButtonRow kButtons[] = {
    {SDL_CONTROLLER_BUTTON_A, PadControl::Action1},
    {SDL_CONTROLLER_BUTTON_B, PadControl::Action2},
    {SDL_CONTROLLER_BUTTON_X, PadControl::Action3},
    {SDL_CONTROLLER_BUTTON_Y, PadControl::Action4},
    {SDL_CONTROLLER_BUTTON_BACK, PadControl::LeftMenu},
    {SDL_CONTROLLER_BUTTON_GUIDE, PadControl::Home},
    {SDL_CONTROLLER_BUTTON_START, PadControl::RightMenu},
    {SDL_CONTROLLER_BUTTON_LEFTSTICK, PadControl::LeftStickPress},
    {SDL_CONTROLLER_BUTTON_RIGHTSTICK, PadControl::RightStickPress},
    {SDL_CONTROLLER_BUTTON_LEFTSHOULDER, PadControl::LeftBumper},
    {SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, PadControl::RightBumper},
    {SDL_CONTROLLER_BUTTON_DPAD_UP, PadControl::PadUp},
    {SDL_CONTROLLER_BUTTON_DPAD_DOWN, PadControl::PadDown},
    {SDL_CONTROLLER_BUTTON_DPAD_LEFT, PadControl::PadLeft},
    {SDL_CONTROLLER_BUTTON_DPAD_RIGHT, PadControl::PadRight},
    {SDL_CONTROLLER_BUTTON_TOUCHPAD, PadControl::TouchPad},
};

// Tries three ways in turn: the position in kKeys, then the character of the current keyboard
// layout, then the character at that position on an American keyboard.
KeyCode CodeOf(const SDL_Keysym& key) {
    for (const KeyRow& row : kKeys) {
        if (key.scancode >= row.Place && key.scancode < row.Place + row.Count) {
            // The distance from the start of the row is added to its first code. For example, the
            // key 5 lies four scancodes after the key 1, so it becomes Alpha1 + 4.
            return static_cast<KeyCode>(static_cast<int>(row.Code) + key.scancode - row.Place);
        }
    }
    // Russian or Greek keyboards, for example, have no Latin letters. Then the key counts as the one that an
    // American keyboard has in the same position.
    SDL_Keycode character = key.sym;
    // SDL gives keys without a character a number far above 127, so they end up here too, as do
    // characters for which KeyName has no name.
    if (character >= 128 || KeyName(static_cast<KeyCode>(character)).empty()) {
        // One character for each scancode from Return to Slash, in SDL's order. The 17 characters
        // match the 17 scancodes, so adding or removing one would shift all that follow.
        static constexpr std::string_view kLettersFromReturn = "\r\x1b\b\t -=[]\\#;'`,./";
        int place = key.scancode;
        // Letters have consecutive scancodes, so the key in the position of Q, 16 places after A,
        // becomes 'a' + 16 = 'q'. A position outside both ranges gives 0.
        character = place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z ? 'a' + place - SDL_SCANCODE_A
                    : place >= SDL_SCANCODE_RETURN && place <= SDL_SCANCODE_SLASH
                        ? kLettersFromReturn[place - SDL_SCANCODE_RETURN]
                        : 0;
    }
    // The cast relies on KeyCode using the character's own number for keys that have one.
    return static_cast<KeyCode>(character);
}

// SDL counts left, middle, right, but here the right button comes before the middle one, so the
// number can't simply be shifted.
KeyCode CodeOfMouseButton(int button) {
    switch (button) {
        case SDL_BUTTON_LEFT:
            return KeyCode::Mouse0;
        case SDL_BUTTON_RIGHT:
            return KeyCode::Mouse1;
        case SDL_BUTTON_MIDDLE:
            return KeyCode::Mouse2;
        case SDL_BUTTON_X1:
            return KeyCode::Mouse3;
        case SDL_BUTTON_X2:
            return KeyCode::Mouse4;
        default:
            return KeyCode::None;
    }
}

// Controllers of other known makes, not just unknown ones, get the Xbox layout as well.
PadMake MakeOf(SDL_GameController* controller) {
    switch (SDL_GameControllerGetType(controller)) {
        case SDL_CONTROLLER_TYPE_PS3:
        case SDL_CONTROLLER_TYPE_PS4:
        case SDL_CONTROLLER_TYPE_PS5:
            return PadMake::PlayStation;
        default:
            return PadMake::Xbox;
    }
}

// Connect opens `Device` and Disconnect must close it. `Id` is SDL's instance number, which stays
// the same while the controller is connected and is what its later events carry.
struct OpenController {
    SDL_GameController* Device;
    SDL_JoystickID Id;
    int Pad;  // index of the controller in Devices()
};

struct Machine {
    // For each scancode, the key code that was reported as pressed; the same code must be reported as
    // released.
    std::array<KeyCode, SDL_NUM_SCANCODES> Pressed{};
    std::vector<OpenController> Controllers;
    std::vector<SDL_FingerID> Fingers;  // the index of a finger is its number in Devices()
    bool TakesText = false;
    // Whether another program has the keyboard; the game then waits. At the start this is false, even if the
    // window doesn't have the keyboard yet.
    bool IsElsewhere = false;
    bool LostPicture = false;
};
Machine machine;

// The pointer leads into the vector, so it must not be kept after Connect or Disconnect has
// changed the list.
OpenController* FindController(SDL_JoystickID id) {
    for (OpenController& controller : machine.Controllers) {
        if (controller.Id == id) {
            return &controller;
        }
    }
    return nullptr;
}

// `index` is the controller's current place in SDL's device list, not its instance number, which
// is only known once the device is open.
void Connect(int index) {
    SDL_GameController* device = SDL_GameControllerOpen(index);
    if (!device) {
        LogWarning(std::string("a controller can't be opened: ") + SDL_GetError());
        return;
    }
    SDL_JoystickID id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device));
    // SDL also queues an "added" event for controllers that OpenRealDevices has already opened.
    // SDL counts how often a device is opened, so closing it here only takes back this second
    // opening.
    if (FindController(id)) {
        SDL_GameControllerClose(device);  // SDL has reported a controller that is already open
        return;
    }
    const char* name = SDL_GameControllerName(device);
    int pad = Devices().PlugIn(name ? name : "Controller", MakeOf(device));
    machine.Controllers.push_back({device, id, pad});
}

void Disconnect(SDL_JoystickID id) {
    if (OpenController* controller = FindController(id)) {
        Devices().PlugOut(controller->Pad);
        SDL_GameControllerClose(controller->Device);
        // Subtracting the start of the vector turns the pointer into an index. `controller` can't
        // be used after this.
        machine.Controllers.erase(machine.Controllers.begin() + (controller - machine.Controllers.data()));
    }
}

void PressButton(const SDL_ControllerButtonEvent& event) {
    const OpenController* controller = FindController(event.which);
    for (const ButtonRow& row : kButtons) {
        if (controller && row.Button == event.button) {
            Devices().MovePad(controller->Pad, row.Control, event.state == SDL_PRESSED ? 1 : 0);
        }
    }
}

// Reads both axes from the device because an event carries only one of them, while the dead zone
// depends on the distance in both directions together.
void MoveStick(const OpenController& controller, SDL_GameControllerAxis horizontal, PadControl up) {
    auto amount = [&](int axis) {
        auto value = SDL_GameControllerGetAxis(controller.Device, static_cast<SDL_GameControllerAxis>(axis));
        return static_cast<float>(value) / SDL_JOYSTICK_AXIS_MAX;
    };
    // In SDL the vertical axis directly follows the horizontal one, and its values grow downwards,
    // hence the minus.
    Vec2 stick{amount(horizontal), -amount(horizontal + 1)};
    // Keeps the direction and stretches the length between the two limits to 0 to 1. A stick
    // pushed 0.575 to the right gives (0.575 - 0.2) / (0.95 - 0.2) = 0.5, so movement starts
    // gently at the edge of the dead zone instead of jumping to 0.2.
    stick =
        stick.Normalized() * Clamp01((stick.Length() - kStickDeadZone) / (kFullStickAmount - kStickDeadZone));

    // The order must be that of PadControl: up, down, left, right, counting from `up`. Of two
    // opposite directions one is negative and is reported as 0, which also releases it when the
    // stick swings across.
    float directions[] = {stick.y, -stick.y, -stick.x, stick.x};
    for (int i = 0; i < 4; ++i) {
        Devices().MovePad(controller.Pad, static_cast<PadControl>(static_cast<int>(up) + i),
                          std::max(directions[i], 0.0f));
    }
}

void MoveAxis(const SDL_ControllerAxisEvent& event) {
    const OpenController* controller = FindController(event.which);
    if (!controller) {
        return;
    }
    // Only the trigger cases use this. A value of 1000 gives about 0.03 and counts as released;
    // 16384 gives about 0.5 and is passed on as it is.
    float trigger = static_cast<float>(event.value) / SDL_JOYSTICK_AXIS_MAX;
    trigger = trigger < kTriggerDeadZone ? 0 : trigger;
    switch (event.axis) {
        case SDL_CONTROLLER_AXIS_LEFTX:
        case SDL_CONTROLLER_AXIS_LEFTY:
            return MoveStick(*controller, SDL_CONTROLLER_AXIS_LEFTX, PadControl::LeftStickUp);
        case SDL_CONTROLLER_AXIS_RIGHTX:
        case SDL_CONTROLLER_AXIS_RIGHTY:
            return MoveStick(*controller, SDL_CONTROLLER_AXIS_RIGHTX, PadControl::RightStickUp);
        case SDL_CONTROLLER_AXIS_TRIGGERLEFT:
            return Devices().MovePad(controller->Pad, PadControl::LeftTrigger, trigger);
        case SDL_CONTROLLER_AXIS_TRIGGERRIGHT:
            return Devices().MovePad(controller->Pad, PadControl::RightTrigger, trigger);
    }
}

void PressKey(const SDL_KeyboardEvent& event) {
    // The code is chosen only at the first press. Repeats and the release reuse it, because the
    // layout may change while the key is held, and CodeOf could then give another code and leave
    // the first one pressed.
    KeyCode& pressed = machine.Pressed[event.keysym.scancode];
    if (event.state == SDL_PRESSED && !event.repeat) {
        pressed = CodeOf(event.keysym);
    }
    Devices().Key(pressed, event.state == SDL_PRESSED);
}

void TouchScreen(const SDL_TouchFingerEvent& event) {
    if (SDL_GetTouchDeviceType(event.touchId) == SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE ||
        SDL_GetTouchDeviceType(event.touchId) == SDL_TOUCH_DEVICE_INDIRECT_RELATIVE) {
        return;  // a touch pad isn't a touch screen, but moves the mouse
    }
    constexpr SDL_FingerID kNobody = -1;
    auto& fingers = machine.Fingers;
    // Looks for the finger's own number first, then for a free one, and only then adds a new one.
    // If fingers 0 and 1 touch and 0 is lifted, 1 keeps its number, and the next finger to touch
    // becomes 0.
    auto finger = std::find(fingers.begin(), fingers.end(), event.fingerId);
    if (finger == fingers.end()) {
        finger = std::find(fingers.begin(), fingers.end(), kNobody);
    }
    if (finger == fingers.end()) {
        // Inserting may move the vector's memory, so the iterator has to be taken from the result.
        finger = fingers.insert(fingers.end(), kNobody);
    }
    *finger = event.fingerId;
    auto number = static_cast<int>(finger - fingers.begin());
    // SDL gives the position as fractions of the window with y pointing down. A y of 0.25 becomes
    // 0.75 of the screen's height.
    Vec2 place{event.x * kScreenSize.x, (1 - event.y) * kScreenSize.y};
    if (event.type == SDL_FINGERDOWN) {
        Devices().TouchDown(number, place);
    } else if (event.type == SDL_FINGERMOTION) {
        Devices().TouchMove(number, place);
    } else {
        Devices().TouchUp(number);
        *finger = kNobody;
    }
}

// SDL's renderer has already converted the position in the window to a point on the screen. But its y points
// down, and the game's y points up.
Vec2 ToScreen(int x, int y) {
    return {static_cast<float>(x), kScreenSize.y - static_cast<float>(y)};
}

void Take(const SDL_Event& event) {
    InputFeed& feed = Devices();
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return PressKey(event.key);
        case SDL_TEXTINPUT:
            return feed.Text(event.text.text);
        case SDL_TEXTEDITING:
            return feed.ComposeText(event.edit.text);
        case SDL_MOUSEMOTION:
            return feed.MoveMouse(ToScreen(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // The position is reported before the button, so that the click counts where it
            // happened even if no motion event came first.
            feed.MoveMouse(ToScreen(event.button.x, event.button.y));
            return feed.Key(CodeOfMouseButton(event.button.button), event.button.state == SDL_PRESSED);
        case SDL_MOUSEWHEEL:
            return feed.TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return TouchScreen(event.tfinger);
        case SDL_CONTROLLERDEVICEADDED:
            // For this event `which` is an index in SDL's device list, but for the removal below
            // it is the instance number.
            return Connect(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED:
            return Disconnect(event.cdevice.which);
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            return PressButton(event.cbutton);
        case SDL_CONTROLLERAXISMOTION:
            return MoveAxis(event.caxis);
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                machine.IsElsewhere = true;
                // Keys and buttons may be released while another window has the focus, so nothing
                // may stay held here.
                feed.ReleaseAll();
            } else if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
                machine.IsElsewhere = false;
            } else if (event.window.event == SDL_WINDOWEVENT_EXPOSED ||
                       event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                machine.LostPicture = true;
            }
            return;
    }
}

// `TakesText` mirrors what SDL was last told, so SDL is only called when the wish changes.
// Unfinished text is cleared on both changes, so that none is left over from the previous input.
void FollowTextWish() {
    if (machine.TakesText != IsTypingText()) {
        machine.TakesText = IsTypingText();
        machine.TakesText ? SDL_StartTextInput() : SDL_StopTextInput();
        Devices().ComposeText({});
    }
}

std::string copied;  // text that was copied; used instead of the clipboard if there is no desktop

}  // namespace

void OpenRealDevices() {
    // Without these two hints, SDL would also report a touch as a mouse click and a click as a
    // touch, and one press would arrive twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS,
                "0");  // so that the lowest of the four buttons has the same number on all controllers
    // A failure here is only logged, since the keyboard, mouse and touch screen don't depend on
    // it.
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) {
        LogWarning(std::string("controllers can't be used: ") + SDL_GetError());
    }
    // SDL may begin with text input switched on. Stopping it makes SDL agree with `TakesText`,
    // which starts as false.
    SDL_StopTextInput();
    for (int i = 0; i < SDL_NumJoysticks(); ++i) {
        if (SDL_IsGameController(i)) {
            Connect(i);
        }
    }
}

bool PumpRealDevices() {
    // Comes before the events, so that SDL already has the wanted text mode when they are fetched.
    FollowTextWish();
    bool open = true;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // `&=` keeps the result false once a quit event has been seen, while the events after it
        // are still handled.
        open &= event.type != SDL_QUIT;
        Take(event);
    }
    return open;
}

bool HasFocus() {
    return !machine.IsElsewhere;
}

bool TakeRedrawRequest() {
    // Reads and clears the flag in one step, so several window events between two calls lead to a
    // single redraw.
    return std::exchange(machine.LostPicture, false);
}

void CloseRealDevices() {
    while (!machine.Controllers.empty()) {
        Disconnect(machine.Controllers.back().Id);
    }
    // Must follow the loop, because this drops the list of open devices that Disconnect needs to
    // close them.
    machine = {};
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

std::string Clipboard() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        char* text = SDL_GetClipboardText();
        // SDL allocates the text for the caller, so it is copied before it is freed. This also
        // replaces what SetClipboard stored last.
        copied = text;
        SDL_free(text);
    }
    return copied;
}
void SetClipboard(std::string_view text) {
    // The copy is needed even with a desktop: a string_view need not end in a zero, which SDL's
    // function requires.
    copied = text;
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        SDL_SetClipboardText(copied.c_str());
    }
}

}  // namespace host
