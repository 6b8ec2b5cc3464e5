/*
 * Turns keys, controller controls and on-screen buttons into the game's inputs. The UserInput
 * constructor gives each input its default controls, press rule and index into the settings lists.
 * IsHeld then reads the raw state, StorePage records each new press, and Counts decides whether it
 * matters now. IsDown and IsUp compare the raw state with `_last`, so UpdateLast must run after a
 * frame's last query. InputKey finds the same inputs by name.
 */
#include "engine/user_input.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <utility>

#include "engine/extension.h"
#include "engine/joystick.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "framework/utility.h"
#include "host/input/input.h"

namespace pellorin {
namespace {

constexpr float kStickTilt = 0.5f;      // how far the left stick must be tilted (0 to 1) to give a direction
constexpr float kAxisThreshold = 0.2f;  // how far an axis must be tilted (0 to 1) to count as a press
#ifdef __APPLE__
constexpr bool kIsMac = true;
#else
constexpr bool kIsMac = false;
#endif

// Returns the key code at `index` in a list of the settings. Returns 0 if the list is too short, the input
// can't be configured, or the code is unknown.
int ConfiguredAt(const std::vector<int>& list, int index) {
    const int code =
        index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<size_t>(index)] : 0;
    // With a list of three numbers, Interact (index 8) gets 0 here, which means no key. Codes from
    // 1 to kKeyCodes - 1 pass.
    return code > 0 && code < kKeyCodes ? code : 0;
}

}  // namespace

bool UserInputKey::IsHeld() const {
    // With the on-screen controls on, a mobile device only obeys VirtualSignal. Elsewhere a false
    // signal falls through, so keys and controller still work.
    if (UsingVirtualButtons && (Porting::IsMobile || VirtualSignal)) {
        return VirtualSignal;
    }
    return PadAxes(PadAxis) || std::ranges::any_of(GetJoystickButtons(), PadHeld) ||
           std::ranges::any_of(Keys(), KeyHeld);
}

void UserInputKey::StorePage() const {
    const bool isHeld = IsHeld();
    // Several queries may come here in one frame, but `_isNoticed` lets only the first begin the
    // press. A second Begin would record a later page as its start.
    if (isHeld && !_isNoticed) {
        _press.Begin(Rule == PressRule::Anywhere || Rule == PressRule::Alone);
        if (IsButtonClicked()) {
            _press.Spend();
        }
    }
    _isNoticed = isHeld;
}
bool UserInputKey::Counts() const {
    StorePage();
    return Rule == PressRule::Anywhere || IsPageOpen() || _press.Counts();
}

bool UserInputKey::IsPressing() const {
    return IsHeld() && Counts();
}
bool UserInputKey::IsDown() const {
    // IsPressing must come before `_press.Counts`, because it records a press that begins in this
    // frame. The last check isn't redundant: for the Anywhere rule, or while a page is open,
    // Counts doesn't ask `_press` at all.
    return !_last && IsPressing() && _press.Counts(Rule != PressRule::OnePage);
}
bool UserInputKey::IsUp() const {
    // The input is already released, so StorePage begins nothing, and Counts judges the press that
    // has just ended.
    return _last && !IsHeld() && Counts();
}
void UserInputKey::ApplyLast() {
    // Records the press even if nobody has asked for this input in this frame. Otherwise a later
    // query, perhaps on another page, would take it as begun there.
    StorePage();
    _last = IsHeld();
}

std::span<const KeyCode> UserInputKey::Keys() const {
    // The returned span needs an array that outlives this call. One configured key replaces all
    // default keys, and the other entry stays None.
    _keys = UserConfigKey();
    return Configured() ? std::span<const KeyCode>(_keys) : DefaultKeys;
}
bool UserInputKey::Configured() const {
    auto [first, second] = UserConfigKey();
    return first != KeyCode::None || second != KeyCode::None;
}
std::array<KeyCode, 2> UserInputKey::UserConfigKey() const {
    const SaveUniversal& settings = SaveUniversal::Current;
    return {static_cast<KeyCode>(ConfiguredAt(settings.keyboardKeyConfigs, KeyBoardIndex)),
            static_cast<KeyCode>(ConfiguredAt(settings.keyboardKeyConfigs2, KeyBoardIndex))};
}

std::span<const PadControl> UserInputKey::GetJoystickButtons() const {
    const std::vector<int>& configs = SaveUniversal::Current.joystickConfigs;
    // One stored button replaces all default ones. With four stored numbers, Interact (index 4)
    // keeps its two defaults; with five, it has only the fifth.
    if (IndexOfJoystick < 0 || static_cast<size_t>(IndexOfJoystick) >= configs.size()) {
        return PadControls;
    }
    _joysticks[0] = static_cast<PadControl>(configs[static_cast<size_t>(IndexOfJoystick)]);
    return _joysticks;
}

InputName UserInputKey::Index() const {
    // Compares addresses, so an input of another UserInput gives None, as does any input while no
    // engine exists. Deny is found under two names, and the one with the lower value wins.
    for (int value = 0; value <= static_cast<int>(InputName::Control); ++value) {
        if (InputKey::GetInputKey(static_cast<InputName>(value)) == this) {
            return static_cast<InputName>(value);
        }
    }
    return InputName::None;
}

bool UserInputKey::GetAxisAsButton() const {
    // Without an axis name the value is 0, which passes neither threshold. At 0.3 on the
    // horizontal axis, Right is true and Left is false.
    std::string_view axis = kIsMac && !AxisPlayStationMac.empty() ? AxisPlayStationMac : Axis;
    float value = axis.empty() ? 0 : host::Axis(axis);
    return Positive ? value > kAxisThreshold : value < -kAxisThreshold;
}

bool UserInputKey::PadAxes(PadControl direction) {
    auto [x, y] = LeftStick();
    // Only the larger component decides, so one tilt can't give two directions: x = 0.6 and y =
    // 0.7 is just up, although both exceed kStickTilt.
    bool upright = std::abs(x) < std::abs(y);
    bool level = std::abs(y) < std::abs(x);
    switch (direction) {
        case PadControl::LeftStickUp:
            return y > kStickTilt && upright;
        case PadControl::LeftStickDown:
            return y < -kStickTilt && upright;
        case PadControl::LeftStickLeft:
            return x < -kStickTilt && level;
        case PadControl::LeftStickRight:
            return x > kStickTilt && level;
        default:
            return false;
    }
}

bool UserInputKeyDeny::IsDown() const {
    if (PadControls.empty() && Joystick::IsConnected() &&
        KeyDown(Joystick::IsPlayStation() ? KeyConfigPlaystation::Deny : KeyConfigXbox::Deny)) {
        return true;
    }
    return UserInputKey::IsDown();
}

UserInput::UserInput() {
    using Key = KeyCode;
    using Pad = PadControl;
    constexpr std::string_view kHorizontalAxis = "Horizontal", kVerticalAxis = "Vertical",
                               kMacVerticalAxis = "VerticalMacSony";

    auto define = [](UserInputKey& input, std::string_view name, std::vector<Key> keys,
                     std::vector<Pad> controls) {
        input.Name = name;
        input.DefaultKeys = std::move(keys);
        input.PadControls = std::move(controls);
    };
    // Some keys belong to two inputs: W is Up and Jump, J is Confirm and MainAttack, K is Deny and
    // SubAttack. One press holds both, and the caller chooses by the input that it asks.
    define(Right, "右", {Key::D, Key::RightArrow}, {Pad::PadRight});
    define(Left, "左", {Key::A, Key::LeftArrow}, {Pad::PadLeft});
    define(Confirm, "確認", {Key::Space, Key::Return, Key::KeypadEnter, Key::J},
           {Pad::Action1, Pad::Action3});
    define(Down, "下", {Key::S, Key::DownArrow}, {Pad::PadDown});
    define(Up, "上", {Key::W, Key::UpArrow}, {Pad::PadUp});
    define(Deny, "取消", {Key::Escape, Key::K}, {Pad::Action2});
    define(OpenStatusUi, "狀態", {Key::Tab}, {Pad::LeftTrigger});
    define(Quit, "退出", {Key::Escape}, {Pad::RightMenu});
    define(SubAttack, "副手武器", {Key::Mouse1, Key::K}, {Pad::RightTrigger, Pad::Action4});
    define(Jump, "跳躍", {Key::W, Key::Space}, {Pad::Action1});
    define(MainAttack, "主手攻擊", {Key::Mouse0, Key::J}, {Pad::Action3});
    define(Dodge, "翻滾/衝刺", {Key::LeftShift}, {Pad::RightBumper});
    define(Interact, "互動", {Key::E}, {Pad::Action2, Pad::LeftBumper});

    auto onStick = [](UserInputKey& input, Pad direction, std::string_view axis, bool positive,
                      std::string_view macAxis = {}) {
        input.PadAxis = direction;
        input.Axis = axis;
        input.Positive = positive;
        input.AxisPlayStationMac = macAxis;
    };
    onStick(Right, Pad::LeftStickRight, kHorizontalAxis, true);
    onStick(Left, Pad::LeftStickLeft, kHorizontalAxis, false);
    onStick(Up, Pad::LeftStickUp, kVerticalAxis, true, kMacVerticalAxis);
    onStick(Down, Pad::LeftStickDown, kVerticalAxis, false, kMacVerticalAxis);

    for (UserInputKey* input : {&Jump, &MainAttack, &SubAttack, &Dodge}) {
        input->Rule = PressRule::Alone;
    }
    for (UserInputKey* input : std::initializer_list<UserInputKey*>{&Deny, &OpenStatusUi, &Quit, &Interact}) {
        input->Rule = PressRule::Pages;
    }
    Confirm.Rule = PressRule::OnePage;

    // The position becomes the index: Interact is 8 for the keyboard but 4 for the controller.
    // Confirm, Deny and Quit are in neither list, so they keep -1 and their default controls.
    int index = 0;
    for (UserInputKey* input : InputsCanConfigInKeyboard()) {
        input->KeyBoardIndex = index++;
    }
    index = 0;
    for (UserInputKey* input : InputsForJoystick()) {
        input->IndexOfJoystick = index++;
    }
}

// Saved lists hold numbers by position. Reordering these inputs would give a player's saved key to
// another input.
std::array<UserInputKey*, 10> UserInput::InputsCanConfigInKeyboard() {
    return {&MainAttack, &SubAttack, &Up, &Down, &Left, &Right, &Jump, &Dodge, &Interact, &OpenStatusUi};
}
std::array<UserInputKey*, 6> UserInput::InputsForJoystick() {
    return {&MainAttack, &SubAttack, &Jump, &Dodge, &Interact, &OpenStatusUi};
}
// An input that is missing here never gets ApplyLast. Its `_last` would stay false, so IsDown
// could be true throughout a long press, and IsUp never.
std::array<UserInputKey*, UserInput::kInputs> UserInput::All() {
    return {&Right, &Left,      &Confirm, &Down,       &Up,    &Deny,    &OpenStatusUi,
            &Quit,  &SubAttack, &Jump,    &MainAttack, &Dodge, &Interact};
}

void UserInput::JoystickCheck() {
    Joystick::Check();
    if (!Joystick::IsConnected() || Joystick::IsUsing()) {
        return;
    }
    for (int button = 0; button < kButtonsOfPad; ++button) {
        KeyCode code = ButtonCode(button);
        if (KeyDown(code) && (KeyConfigPlaystation::InRange(code) || KeyConfigXbox::InRange(code))) {
            Joystick::SetUsing(true);
        }
    }
}

void UserInput::VirtualStickUpdate() {
    UserInputKey::UsingVirtualButtons = true;
    _scene.Update();
    _icons.Update();
    _dishIcons.Update();
    // Loading may take several frames, so this is tried again until it succeeds. Then `_controls`
    // prevents a second ScreenControls.
    if (!_controls && _scene.IsLoaded() && _icons.IsLoaded()) {
        if (Object* canvas = Find(*_scene.Scene(), "CanvasVirtualInput")) {
            _controls = canvas->Add<ScreenControls>();
        }
    }
}

void UserInput::Destroy() {
    // From now on IsHeld ignores VirtualSignal, so a signal that is still true can't keep an input
    // held.
    UserInputKey::UsingVirtualButtons = false;
    _scene.Unload();
}

void UserInput::RefreshIcons() {
    if (_controls) {
        _controls->RefreshIcons();
    }
}

bool UserInput::IsSpecialKeyDown() const {
    return _controls && _controls->IsSpecialKeyDown();
}

void UserInput::UpdateLast() {
    std::ranges::for_each(All(), &UserInputKey::ApplyLast);
}

}  // namespace pellorin

namespace redev::quastel {

pellorin::UserInputKey* InputKey::GetInputKey(InputName name) {
    pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (!engine) {
        return nullptr;
    }
    pellorin::UserInput& input = *engine->Input;
    switch (name) {
        case InputName::Up:
            return &input.Up;
        case InputName::Left:
            return &input.Left;
        case InputName::Right:
            return &input.Right;
        case InputName::Down:
            return &input.Down;
        case InputName::MainAttack:
            return &input.MainAttack;
        case InputName::SubAttack:
            return &input.SubAttack;
        case InputName::Jump:
            return &input.Jump;
        case InputName::Dodge:
            return &input.Dodge;
        case InputName::UISystem:
            return &input.Quit;
        case InputName::UIIngredients:
            return &input.OpenStatusUi;
        case InputName::Interact:
            return &input.Interact;
        case InputName::Deny:
        case InputName::Skip:
            return &input.Deny;
        case InputName::Confirm:
            return &input.Confirm;
        // These names are valid but have no input, so callers must handle null. Index also relies
        // on this: it tries each value up to Control and must not reach the throw below.
        case InputName::None:
        case InputName::UIEquipment:
        case InputName::HyperJump:
        case InputName::JumperSlash:
        case InputName::QuickFall:
        case InputName::Reload:
        case InputName::Control:
            return nullptr;
    }
    throw std::invalid_argument(std::to_string(static_cast<int>(name)));
}

InputName InputKey::Name() const {
    // None also means "not parsed yet". So an unknown object name is parsed again on each call,
    // while a found name is kept even if the object is renamed.
    if (_name == InputName::None) {
        _name = ParseOrDefault(Owner().Name(), InputName::None);
    }
    return _name;
}
bool InputKey::Down() const {
    const pellorin::UserInputKey* input = GetInputKey(Name());
    return input && input->IsDown();
}
bool InputKey::Press() const {
    const pellorin::UserInputKey* input = GetInputKey(Name());
    return input && input->IsPressing();
}
bool InputKey::Up() const {
    const pellorin::UserInputKey* input = GetInputKey(Name());
    return input && input->IsUp();
}

}  // namespace redev::quastel
