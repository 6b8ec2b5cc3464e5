#include "content/pages/key_schemes.h"

#include "engine/main_engine.h"
#include "host/input/pads.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::ButtonCode;
using host::KeyCode;
using redev::quastel::InputManager;
using redev::quastel::LookDirectionBase;

// Lets the player aim with the right stick. After the player has released the stick, the hero still aims in
// this direction until he walks.
class MouseLookRightStick : public LookDirectionBase {
public:
    bool Active(const InputManager&) override {
        constexpr float kMinTilt = 0.2f;
        if (const host::Vec2 look = host::RightStick(); look.Length() > kMinTilt) {
            _look = look;
            _aims = true;
        } else if (host::LeftStick().Length() > kMinTilt || IsWalkKeyHeld()) {
            _aims = false;
        }
        return _aims;
    }
    host::Vec2 LookingDirection() override { return _look.Normalized() * MaxLength(); }

private:
    static bool IsWalkKeyHeld() {
        const auto* engine = pellorin::MainEngine::Instance();
        return engine && (engine->Input->Left.IsPressing() || engine->Input->Right.IsPressing());
    }

    host::Vec2 _look;
    bool _aims = false;
};

InputManager& MakeScheme(std::string_view name, std::vector<KeyCode> keys) {
    host::Object& scheme = host::CreateTemplate(name);
    for (const char* input :
         {"Up", "Left", "Right", "Down", "MainAttack", "SubAttack", "Jump", "Dodge", "HyperJump", "UISystem",
          "UIIngredients", "Interact", "Deny", "Skip", "Confirm"}) {
        host::CreateObject(input, &scheme).Add<redev::quastel::InputKey>();
    }
    auto& manager = scheme.Add<InputManager>();
    manager.KeyInputs = std::move(keys);
    manager.Start();
    return manager;
}

std::vector<KeyCode> Buttons(int count) {
    std::vector<KeyCode> buttons;
    for (int i = 0; i < count; ++i) {
        buttons.push_back(ButtonCode(i));
    }
    return buttons;
}

}  // namespace

std::shared_ptr<redev::quastel::InputScenarioDecider> MakeKeySchemes() {
    constexpr int kXboxButtons = 10, kPlayStationButtons = 14;
    auto decider = std::make_shared<redev::quastel::InputScenarioDecider>();
    InputManager& mouse = MakeScheme("LeftAxisMouse", {KeyCode::Mouse0, KeyCode::Mouse1});
    mouse.MouseLook = true;
    InputManager& keyboard = MakeScheme("LeftAxis", {KeyCode::J, KeyCode::K});
    InputManager& xbox = MakeScheme("JoyStickXbox", Buttons(kXboxButtons));
    InputManager& playStation = MakeScheme("JoyStick", Buttons(kPlayStationButtons));
    for (InputManager* controller : {&xbox, &playStation}) {
        // The first stick in this list that is in use decides where the hero looks. The last one is the stick
        // with which he walks. It always has a direction, so the right stick must come before it.
        auto& looks = controller->MouseLooks;
        looks.insert(looks.end() - 1, std::make_unique<MouseLookRightStick>());
    }
    decider->Inputs = {mouse, keyboard};
    decider->JoystickInput = {.XBox = xbox, .PlayStation = playStation};
    decider->XboxInput = xbox;
    return decider;
}

}  // namespace content
