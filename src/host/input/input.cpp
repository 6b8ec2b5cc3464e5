/*
 * Collects what the devices report between two frames and turns it into one snapshot per frame,
 * which the query functions return. The reports go into the switches and the `...Reported` fields
 * of `state`, and ReadInput then carries them over into the fields that the queries read. Composed
 * text is an exception and is visible at once. StartInput must run first for each world, because
 * it clears `state` and adds ReadInput as a step. Controllers keep their own state in pads.cpp,
 * but their numbered buttons arrive here as key codes.
 */
#include "host/input/input.h"

#include <array>
#include <charconv>
#include <string>
#include <vector>

#include "host/base/log.h"
#include "host/input/devices.h"
#include "host/input/switch.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kAxisSpeed = 3;           // how fast keys move an axis, per second
constexpr float kMouseAxisPixel = 0.05f;  // what a mouse movement of one pixel adds to "Mouse X" or "Mouse Y"
// The notches of one frame are added up first, so three notches up give 0.3.
constexpr float kWheelAxisNotch = 0.1f;

// An axis that the player moves with keys or with the left stick.
struct KeyedAxis {
    std::string_view Name;
    // One key of a pair is enough: `Less` pulls towards -1, `More` towards 1.
    std::array<KeyCode, 2> Less, More;
    float Keys = 0;    // direction of the keys that are held: -1, 0 or 1
    float Smooth = 0;  // moves gradually towards `Keys`
};

struct NamedButton {
    std::string_view Name;
    // A shorter list is filled up with None, which counts as not held.
    std::array<KeyCode, 3> Keys;
};
// ButtonCode(1) is 330 + 1 = 331, which is button 1 of any controller.
constexpr NamedButton kButtons[] = {
    {"Fire1", {KeyCode::Mouse0, KeyCode::LeftControl, KeyCode::JoystickButton0}},
    {"Fire2", {KeyCode::Mouse1, KeyCode::LeftAlt, ButtonCode(1)}},
};

// `Reported` is the newest position, `Place` the one that this frame sees. A lifted finger stays
// in the list until ReadTouches has shown it as Ended.
struct Finger {
    int Number;
    Vec2 From;
    Vec2 Reported;
    Vec2 Place;
    Switch Contact;
};

struct State {
    // The index is the key code. The entries 330 to 349 are computed from the controllers' own
    // codes by ReadKeys.
    std::array<Switch, kKeyCodes> Keys;
    bool AnyDown = false, AnyHeld = false;

    std::string TextReported, Text;
    std::string Composed;
    bool IsTypingText = false;

    KeyedAxis Horizontal{
        "Horizontal", {KeyCode::LeftArrow, KeyCode::A}, {KeyCode::RightArrow, KeyCode::D}, 0, 0};
    KeyedAxis Vertical{"Vertical", {KeyCode::DownArrow, KeyCode::S}, {KeyCode::UpArrow, KeyCode::W}, 0, 0};

    Vec2 MouseReported, Mouse, MouseMoved;
    // `WheelReported` is a sum that is cleared after reading, while `MouseReported` is a position
    // and stays.
    Vec2 WheelReported, Wheel;
    std::vector<Finger> Fingers;
    std::vector<Touch> Touches;
    std::vector<Pointer> Pointers;

    std::vector<std::string> UnknownNames;  // names that were already logged
};
State state;

// Doesn't check the range, so callers must pass a code from 0 to kKeyCodes - 1.
Switch& KeySwitch(KeyCode code) {
    return state.Keys[static_cast<int>(code)];
}

// None and numbers out of range share one switch that nobody presses, so callers may ask for any
// code.
const Switch& ReadSwitch(KeyCode code) {
    static const Switch none;
    auto number = static_cast<int>(code);
    return number > 0 && number < kKeyCodes ? state.Keys[number] : none;
}

bool AnyHeld(std::span<const KeyCode> codes) {
    return std::any_of(codes.begin(), codes.end(), KeyHeld);
}

// Games ask for axes in each frame, so a name is logged only once. The kind isn't compared: a name
// logged as an axis isn't logged again as a button.
void TellUnknown(std::string_view kind, std::string_view name) {
    auto& told = state.UnknownNames;
    if (std::find(told.begin(), told.end(), name) == told.end()) {
        told.emplace_back(name);
        LogWarning("no input " + std::string(kind) + " is named '" + std::string(name) + "'");
    }
}

// Sets AnyDown and AnyHeld anew, so it must run before ReadTouches, which adds the fingers to
// them.
void ReadKeys() {
    for (Switch& key : state.Keys) {
        key.Read();
    }
    // A button code without the number of a controller is pressed if this button is pressed on any
    // controller.
    for (int button = 0; button < kButtonsOfPad; ++button) {
        Switch any;
        // Starts at 1, because controller 0 stands for the combined code that is being computed.
        for (int pad = 1; pad <= kPads; ++pad) {
            const Switch& one = KeySwitch(ButtonCode(button, pad));
            any.Held |= one.Held;
            any.Down |= one.Down;
            any.Up |= one.Up;
        }
        // The combined button is released only when no controller holds it any more. If controller
        // 1 lets go while controller 2 still presses, Held is true and Up becomes false.
        any.Up &= !any.Held;
        // This replaces whatever the combined switch contained, which is why InputFeed::Key sends
        // such codes to controller 1 instead.
        KeySwitch(ButtonCode(button)) = any;
    }
    state.AnyDown = std::any_of(state.Keys.begin(), state.Keys.end(), [](Switch& key) { return key.Down; });
    state.AnyHeld = std::any_of(state.Keys.begin(), state.Keys.end(), [](Switch& key) { return key.Held; });
}

void ReadText() {
    // After the swap, `TextReported` holds the text of the last frame, which is dropped so that it
    // isn't typed twice.
    state.Text.swap(state.TextReported);
    state.TextReported.clear();
}

void MoveAxis(KeyedAxis& axis, float seconds) {
    // Holding both directions gives 1 - 1 = 0.
    axis.Keys = static_cast<float>(AnyHeld(axis.More)) - static_cast<float>(AnyHeld(axis.Less));
    // Negative only if the keys point against the current value. When the keys are released, the
    // product is 0 and the value returns to 0 gradually.
    if (axis.Keys * axis.Smooth < 0) {
        axis.Smooth = 0;  // starts again from 0, so that changing direction takes no longer than starting
    }
    float step = kAxisSpeed * seconds;
    // At 60 frames per second the step is 3 / 60 = 0.05, so the way from 0 to 1 takes 20 frames.
    // The clamp also prevents overshooting: from 0.98 the value moves by just 0.02.
    axis.Smooth += std::clamp(axis.Keys - axis.Smooth, -step, step);
}

void ReadMouse() {
    // The movement must be computed before `Mouse` is overwritten.
    state.MouseMoved = state.MouseReported - state.Mouse;
    state.Mouse = state.MouseReported;
    state.Wheel = state.WheelReported;
    state.WheelReported = {};
}

void ReadTouches() {
    // Removal comes before reading, so that a lifted finger remains visible for the whole frame in
    // which it ended.
    std::erase_if(state.Fingers, [](const Finger& finger) {
        // This finger was already reported as Ended in the last frame.
        return finger.Contact.Up && finger.Contact.Settled();
    });
    state.Touches.clear();
    for (Finger& finger : state.Fingers) {
        finger.Contact.Read();
        // Movement within the first frame is held back for the next one. A finger that lands at
        // (100, 100) and slides to (130, 100) before the frame begins at (100, 100) with no
        // movement, and the next frame reports (30, 0).
        Vec2 moved = finger.Contact.Down ? Vec2{} : finger.Reported - finger.Place;
        finger.Place = finger.Contact.Down ? finger.From : finger.Reported;
        state.AnyDown |= finger.Contact.Down;
        state.AnyHeld |= finger.Contact.Held;
        // Ended is tested before the movement, so a finger lifted while sliding is Ended, with its
        // last stretch still in `moved`.
        TouchPhase phase = finger.Contact.Down ? TouchPhase::Began
                           : finger.Contact.Up ? TouchPhase::Ended
                           : moved == Vec2{}   ? TouchPhase::Resting
                                               : TouchPhase::Moved;
        state.Touches.push_back({finger.Number, finger.From, finger.Place, moved, phase});
    }
}

PointerButton ButtonOf(const Switch& button) {
    return {button.Down, button.Held, button.Up};
}

// Needs the results of ReadKeys, ReadMouse and ReadTouches. Finger 0 shows up twice, as itself and
// through the mouse position, but it doesn't press the mouse's buttons.
void GatherPointers() {
    state.Pointers.clear();
    state.Pointers.push_back({.Id = Pointer::kMouse,
                              .Place = state.Mouse,
                              .Wheel = state.Wheel,
                              .Left = ButtonOf(KeySwitch(KeyCode::Mouse0)),
                              .Right = ButtonOf(KeySwitch(KeyCode::Mouse1)),
                              .Middle = ButtonOf(KeySwitch(KeyCode::Mouse2))});
    for (const Finger& finger : state.Fingers) {
        state.Pointers.push_back({.Id = finger.Number,
                                  .Place = finger.Place,
                                  .Left = ButtonOf(finger.Contact),
                                  .Present = finger.Contact.Held});
    }
}

// The pointer is valid only until a finger is added or removed, because both can move the vector's
// elements.
Finger* FindFinger(int number) {
    auto found = std::find_if(state.Fingers.begin(), state.Fingers.end(),
                              [&](const Finger& finger) { return finger.Number == number; });
    return found == state.Fingers.end() ? nullptr : &*found;
}

float AxisValue(std::string_view name, bool smooth) {
    for (const KeyedAxis* axis : {&state.Horizontal, &state.Vertical}) {
        if (name == axis->Name) {
            float keys = smooth ? axis->Smooth : axis->Keys;
            float stick = axis == &state.Horizontal ? LeftStick().x : LeftStick().y;
            // The stronger of keys and stick wins, and the keys win a tie. With keys at 0.4 and
            // the stick at -0.7, the result is -0.7. Only the keys are smoothed.
            return std::abs(stick) > std::abs(keys) ? stick : keys;
        }
    }
    if (name == "Horizontal_xbox") {
        return LeftStick().x;
    }
    if (name == "Vertical_xbox" || name == "VerticalMacSony") {
        return LeftStick().y;
    }
    if (name == "Mouse X") {
        return state.MouseMoved.x * kMouseAxisPixel;
    }
    if (name == "Mouse Y") {
        return state.MouseMoved.y * kMouseAxisPixel;
    }
    if (name == "Mouse ScrollWheel") {
        return state.Wheel.y * kWheelAxisNotch;
    }
    TellUnknown("axis", name);
    return 0;
}

// Returns the code for a name such as "joystick 1 button 5", or None for any other text.
KeyCode NumberedButton(std::string_view name) {
    // Cuts the word and the number after it off the front of `name`. Returns -1 if the word or the
    // digits are missing, or if the number is too large.
    auto number = [&](std::string_view word, int below) {
        int value = -1;
        if (name.starts_with(word)) {
            name.remove_prefix(word.size());
            auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), value);
            name.remove_prefix(end - name.data());
        }
        return value < below ? value : -1;
    };
    // These two calls must stay in this order, since each continues where the last one stopped.
    // "joystick 1 button 5" gives pad 1 and button 5, so the code is 330 + 20 + 5 = 355.
    int pad = number("joystick ", kPads + 1);
    int button = number(" button ", kButtonsOfPad);
    // Controller 0 is refused, and so is any text left after the number.
    return pad > 0 && button >= 0 && name.empty() ? ButtonCode(button, pad) : KeyCode::None;
}

}  // namespace

void StartInput() {
    // Unplugging reports key releases to `state`, so it must come before the reset below. The
    // reset alone wouldn't reach the controllers.
    for (int pad = 0; pad < kPads; ++pad) {
        Devices().PlugOut(pad);
    }
    UpdatePadsByHand(false);
    state = {};
    AddStep(Stage::Input, ReadInput);
}

// Keys come before axes and touches, and the pointers last, because later steps use the results of
// earlier ones.
void ReadInput(float seconds) {
    // If the controllers are updated by hand, only their sticks and controls wait for that. Their
    // numbered buttons are still read below.
    if (!PadsUpdatedByHand()) {
        UpdatePads();
    }
    ReadKeys();
    ReadText();
    MoveAxis(state.Horizontal, seconds);
    MoveAxis(state.Vertical, seconds);
    ReadMouse();
    ReadTouches();
    GatherPointers();
}

// --- What the game asks ---

bool KeyDown(KeyCode code) {
    return ReadSwitch(code).Down;
}
bool KeyHeld(KeyCode code) {
    return ReadSwitch(code).Held;
}
bool KeyUp(KeyCode code) {
    return ReadSwitch(code).Up;
}
bool KeyTyped(KeyCode code) {
    return ReadSwitch(code).Down || ReadSwitch(code).Repeated;
}
bool AnyKeyDown() {
    return state.AnyDown;
}
bool AnyKeyHeld() {
    return state.AnyHeld;
}

// The view is valid until the next ReadInput or StartInput. The same goes for the spans of Touches
// and Pointers.
std::string_view TypedText() {
    return state.Text;
}
std::string_view ComposedText() {
    return state.Composed;
}
void SetTypingText(bool wanted) {
    state.IsTypingText = wanted;
}
bool IsTypingText() {
    return state.IsTypingText;
}

float Axis(std::string_view name) {
    return AxisValue(name, true);
}
float AxisRaw(std::string_view name) {
    return AxisValue(name, false);
}

bool ButtonHeld(std::string_view name) {
    for (const NamedButton& button : kButtons) {
        if (name == button.Name) {
            return AnyHeld(button.Keys);
        }
    }
    for (const KeyedAxis* axis : {&state.Horizontal, &state.Vertical}) {
        if (name == axis->Name) {
            // Opposite keys held together count as held, although the axis is then 0. The stick
            // doesn't count.
            return AnyHeld(axis->Less) || AnyHeld(axis->More);
        }
    }
    KeyCode code = NumberedButton(name);
    if (code == KeyCode::None) {
        TellUnknown("button", name);
    }
    // For an unknown name the code is None, so the answer is false.
    return KeyHeld(code);
}

Vec2 MousePlace() {
    return state.Mouse;
}
Vec2 MouseWheel() {
    return state.Wheel;
}
std::span<const Touch> Touches() {
    return state.Touches;
}
std::span<const Pointer> Pointers() {
    return state.Pointers;
}

// --- What the devices report ---

InputFeed& Devices() {
    static InputFeed feed;
    return feed;
}

void InputFeed::Key(KeyCode code, bool down) {
    // Codes for any controller move on by 20 to those of controller 1: 331 becomes 351.
    if (code >= KeyCode::JoystickButton0 && code < KeyCode::Joystick1Button0) {
        code = static_cast<KeyCode>(static_cast<int>(code) + kButtonsOfPad);
    }
    if (code > KeyCode::None && static_cast<int>(code) < kKeyCodes) {
        KeySwitch(code).Report(down);
    }
}

void InputFeed::Text(std::string_view typed) {
    for (char c : typed) {
        // The cast keeps UTF-8 intact: where char is signed, bytes from 0x80 up would be negative
        // and look like control characters.
        bool control = static_cast<unsigned char>(c) < ' ' || c == '\x7f';
        if (!control) {
            state.TextReported += c;
        }
    }
}

void InputFeed::ComposeText(std::string_view composed) {
    // Replaces the whole word, whereas Text appends.
    state.Composed = composed;
}
void InputFeed::MoveMouse(Vec2 place) {
    state.MouseReported = place;
}
void InputFeed::TurnWheel(Vec2 notches) {
    state.WheelReported += notches;
}

void InputFeed::TouchDown(int finger, Vec2 place) {
    // A finger number may return while its former touch is still in the list. That entry is then
    // used again, so a number occurs only once.
    Finger* known = FindFinger(finger);
    if (!known) {
        known = &state.Fingers.emplace_back(Finger{finger, place, place, place, {}});
    }
    known->From = place;
    known->Contact.Report(true);
    TouchMove(finger, place);
}

void InputFeed::TouchMove(int finger, Vec2 place) {
    if (Finger* known = FindFinger(finger)) {
        known->Reported = place;
        if (finger == kPointingFinger) {
            MoveMouse(place);
        }
    }
}

void InputFeed::TouchUp(int finger) {
    if (Finger* known = FindFinger(finger)) {
        // The entry stays, because ReadTouches still has to report the end.
        known->Contact.Report(false);
    }
}

void InputFeed::ReleaseAll() {
    // This includes the controllers' numbered buttons, while ReleasePads handles their sticks and
    // other controls.
    for (Switch& key : state.Keys) {
        key.Report(false);
    }
    for (Finger& finger : state.Fingers) {
        finger.Contact.Report(false);
    }
    ReleasePads();
}

}  // namespace host
