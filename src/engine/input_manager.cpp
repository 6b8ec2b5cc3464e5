#include "engine/input_manager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/main_engine.h"
#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/drawn_aside.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/input/pads.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace redev::quastel {
namespace {

constexpr float kMenuTiltThreshold = 0.8f;  // least tilt of a stick in menus, and for up and down in play
constexpr float kTiltThreshold = 0.2f;      // least tilt of a stick for left and right in play, from 0 to 1
constexpr float kMouseSpeed = 20;           // units by which the aim moves for each unit of the mouse axes
constexpr float kMouseMoveThreshold = 5;    // how far the mouse must move before it counts as used, in points
constexpr double kMouseAimTime = 1;  // seconds after which an unused mouse no longer aims, if the hero walks
constexpr Vec2 kMaxLook{2, 1};
constexpr float kPadUseThreshold = 0.5f;  // least tilt (0 to 1) that shows that the controller is in use
// The farthest point at which the hero can aim, in units, after eating the dish "ChainLightening".
constexpr float kFarLookDistance = 2.5f;

// The names of the objects that hold the key schemes.
constexpr std::pair<std::string_view, InputScenario> kScenarios[] = {
    {"JoyStick", InputScenario::PlayStation},
    {"JoyStickXbox", InputScenario::Xbox},
    {"LeftAxis", InputScenario::PureKeyboard},
    {"LeftAxisMouse", InputScenario::MouseKeyboard},
};

// While a controller is in use, each of these keys shows that the player has gone back to the keyboard.
constexpr KeyCode kKeyboardUseKeys[] = {
    KeyCode::W,         KeyCode::A,         KeyCode::S,          KeyCode::D,     KeyCode::UpArrow,
    KeyCode::LeftArrow, KeyCode::DownArrow, KeyCode::RightArrow, KeyCode::Space, KeyCode::Return,
    KeyCode::LeftShift, KeyCode::E,         KeyCode::Escape,     KeyCode::Tab};

std::string_view TextOf(InputName name) {
    auto known = std::ranges::find(NamesOf(name), name, &NameOf<InputName>::second);
    return known != NamesOf(name).end() ? known->first : "a number";
}

}  // namespace

float LookDirectionBase::MaxLength() {
    return pellorin::UserStatus::Current().Stomach().Find("ChainLightening") ? kFarLookDistance : Length;
}

Vec2 MouseLookVirtual::LookingDirection() {
    return pellorin::MainEngine::Instance()->Input->LookingDireciton.Normalized() * MaxLength();
}

bool MouseLookMouse::Active(const InputManager& manager) {
    if (!manager.MouseLook || !IHero::Instance || !Camera::Main()) {
        return false;
    }
    const Clock& time = Time();
    // If this function wasn't called in the last frame, a page or another key scheme had the input. Then the
    // mouse doesn't aim until the player uses it again.
    if (std::exchange(_frame, time.Frame) < time.Frame - 1) {
        _aims = false;
        _resting = MousePlace();
    }
    const pellorin::UserInput& input = *pellorin::MainEngine::Instance()->Input;
    if (IsUsed()) {
        _aims = true;
        _resting = MousePlace();
        _usedAt = time.UnscaledNow;
    } else if (time.UnscaledNow - _usedAt > kMouseAimTime &&
               input.Left.IsPressing() != input.Right.IsPressing()) {
        _aims = false;
    }
    return _aims;
}

bool MouseLookMouse::IsUsed() const {
    const bool isClicked = KeyDown(KeyCode::Mouse0) || KeyDown(KeyCode::Mouse1);
    const bool isHeld = KeyHeld(KeyCode::Mouse0) || KeyHeld(KeyCode::Mouse1);
    return isClicked || (_aims && isHeld) || (MousePlace() - _resting).Length() > kMouseMoveThreshold;
}

Vec2 MouseLookMouse::LookingDirection() {
    Vec2 look = Camera::Main()->ScreenToWorld(MousePlace()).XY() - IHero::Instance->WorldPosition();
    return look.Length() > MaxLength() ? look.Normalized() * MaxLength() : look;
}

Vec2 MouseLookLoystickLeft::LookingDirection() {
    return WantedDirection().Normalized() * MaxLength();
}

Vec2 MouseLookLoystickLeft::WantedDirection() {
    if (Vec2 look = LeftStick(); look.Length() > kTiltThreshold) {
        return _direciton = look;
    }
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (!engine) {
        return FacingDirection();
    }
    // The hero only looks up while the key is held. Otherwise he would keep looking up after each jump,
    // because the key for up is also a jump key.
    const pellorin::UserInput& input = *engine->Input;
    const Vec2 keys{static_cast<float>(input.Right.IsPressing() - input.Left.IsPressing()),
                    static_cast<float>(input.Up.IsPressing() - input.Down.IsPressing())};
    if (keys.x != 0) {
        _direciton = {keys.x, 0};
    }
    return keys != Vec2{} ? keys : FacingDirection();
}

Vec2 MouseLookLoystickLeft::FacingDirection() {
    if (const IHero* hero = IHero::Instance.Get()) {
        _direciton.x = std::copysign(_direciton.x, hero->FacesRight() ? 1.0f : -1.0f);
    }
    return _direciton;
}

Vec2 MouseLookLoystickRight::LookingDirection() {
    _LookingDirection += Vec2{Axis("Mouse X"), -Axis("Mouse Y")} * kMouseSpeed;
    _LookingDirection = {std::clamp(_LookingDirection.x, -kMaxLook.x, kMaxLook.x),
                         std::clamp(_LookingDirection.y, -kMaxLook.y, kMaxLook.y)};
    return _LookingDirection;
}

InputManager::InputManager() {
    MouseLooks.push_back(std::make_unique<MouseLookVirtual>());
    MouseLooks.push_back(std::make_unique<MouseLookMouse>());
    MouseLooks.push_back(std::make_unique<MouseLookLoystickLeft>());
}

void InputManager::Fields(FieldList& fields) {
    fields.Add("MouseLook", MouseLook).Add("Base", Base).Add("KeyInputs", KeyInputs);
    fields.Add("InputScenario", InputScenario);
}

void InputManager::Start() {
    for (auto [name, scenario] : kScenarios) {
        if (Owner().Name() == name) {
            InputScenario = scenario;
        }
    }
    if (Base) {
        Base->Start();
    }
    std::vector<InputKey*> keys;
    Owner().CollectBelow(keys, true);
    Inputs.assign(keys.begin(), keys.end());
}

void InputManager::RuntimeUpdate(bool forUI) {
    if (Base) {
        Base->RuntimeUpdate(forUI);
    }
    for (const auto& look : MouseLooks) {
        if (look->Active(*this)) {
            LookingDirection = look->LookingDirection();
            return;
        }
    }
}

InputKey* InputManager::GetKey(InputName name) {
    for (const Ref<InputKey>& key : Inputs) {
        if (key && key->Name() == name) {
            return key.Get();
        }
    }
    if (Base) {
        return Base->GetKey(name);
    }
    unsigned bit = 1u << static_cast<unsigned>(name);
    if (!(_missed & bit)) {
        _missed |= bit;
        LogError("not found : " + std::string(TextOf(name)), Owner().Path());
    }
    return nullptr;
}
bool InputManager::Press(InputName name) {
    const InputKey* key = GetKey(name);
    return key && key->Press();
}
bool InputManager::HasKeyInputs() const {
    return std::ranges::any_of(KeyInputs, KeyHeld);
}

bool InputManager::CheckAxis(InputName name, bool forUI, std::string_view horizontal,
                             std::string_view vertical) {
    float sideways = forUI ? kMenuTiltThreshold : kTiltThreshold;
    switch (name) {
        case InputName::Up:
            return Axis(vertical) > kMenuTiltThreshold;
        case InputName::Down:
            return Axis(vertical) < -kMenuTiltThreshold;
        case InputName::Left:
            return Axis(horizontal) < -sideways;
        case InputName::Right:
            return Axis(horizontal) > sideways;
        default:
            return false;
    }
}

void JoystickScenarioDecider::Check() {
    if (KeyHeld(ButtonCode(1, 1))) {
        Joystick::SetScenario(JoystickScenario::XBox);
    }
    if (KeyHeld(ButtonCode(2, 1))) {
        Joystick::SetScenario(JoystickScenario::PlayStation);
    }
}

bool IsPadUsed() {
    const auto first = static_cast<int>(PadControl::LeftStickPress),
               last = static_cast<int>(PadControl::Action4);
    for (int control = first; control <= last; ++control) {
        if (PadHeld(static_cast<PadControl>(control))) {
            return true;
        }
    }
    return LeftStick().Length() > kPadUseThreshold || RightStick().Length() > kPadUseThreshold;
}

void InputScenarioDecider::CheckKeyInputs() {
    InputManager::Xbox = Current && Current.Get() == XboxInput.Get();
    auto used = std::ranges::find_if(
        Inputs, [](const Ref<InputManager>& scheme) { return scheme && scheme->HasKeyInputs(); });
    InputManager* controller = JoystickInput.InputManager();
    const bool hasPad = InputScenario == InputScenario::PlayStation || InputScenario == InputScenario::Xbox;
    if (controller && (controller->HasKeyInputs() || IsPadUsed())) {
        Current = controller;
    } else if (used != Inputs.end()) {
        Current = *used;
    } else if (!Current || (hasPad && std::ranges::any_of(kKeyboardUseKeys, KeyHeld))) {
        Current = Inputs.at(0);
    }
    ShowPointer(Current->MouseLook);
    InputScenario = Current->InputScenario;
}

void InputScenarioToggle::Fields(FieldList& fields) {
    fields.Add("Scenario", Scenario).Add("Target", Target);
}
void InputScenarioToggle::Update(float) {
    const auto& decider = QSManager::Instance->InputScenarioDecider;
    Target->SetActive(decider && decider->Current.Get() == Scenario.Get());
}

void HeroLookingRayHint::Fields(FieldList& fields) {
    fields.Add("Laser", Laser).Add("Head", Head).Add("End", End);
}
void HeroLookingRayHint::LateUpdate(float) {
    const IHero* hero = IHero::Instance.Get();
    if (!_isMeasured || !hero || !hero->Hand() || !hero->LookingTarget()) {
        return;
    }
    Laser->SetActive(!QSManager::Instance->Pause());
    Head->SetPosition(host::DrawnPlace(*hero->Hand()));
    End->SetPosition(hero->LookingTarget()->Position());
}

}  // namespace redev::quastel

namespace pellorin {

UserInputKey* InputManager2::GetInputKey(InputName name) {
    bool isKnown = name >= InputName::None && name <= InputName::Control && name != InputName::Skip;
    return isKnown ? InputKey::GetInputKey(name) : nullptr;
}
bool InputManager2::IsDown(InputName name) {
    const UserInputKey* input = GetInputKey(name);
    return input && input->IsDown();
}
bool InputManager2::IsPress(InputName name) {
    const UserInputKey* input = GetInputKey(name);
    return input && input->IsPressing();
}

}  // namespace pellorin
