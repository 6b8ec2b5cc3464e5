#include "content/pages/key_schemes.h"

#include "host/scene/object.h"

namespace content {
namespace {

using host::ButtonCode;
using host::KeyCode;
using redev::quastel::InputManager;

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
    decider->Inputs = {mouse, keyboard};
    decider->JoystickInput = {.XBox = xbox,
                              .PlayStation = MakeScheme("JoyStick", Buttons(kPlayStationButtons))};
    decider->XboxInput = xbox;
    return decider;
}

}  // namespace content
