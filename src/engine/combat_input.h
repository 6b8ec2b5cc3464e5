#pragma once

#include <string_view>
#include <vector>

#include "engine/input_manager.h"
#include "engine/input_name.h"
#include "host/input/key_code.h"

// What the player wants to do in this frame, as plain flags, so that the code of fights needn't know any
// keys. A component sets these flags once a frame, from one or more key schemes.
namespace redev::quastel {

struct Arrows {
    bool Up = false, Down = false, Right = false, Left = false;
};

struct CombatInputData {
    quastel::Arrows Arrows;
    bool MainAttack = false, SubAttack = false, Jump = false;
    bool AirJump = false;  // only true in the frame of the key press; `Jump` is true while the key is held
    bool Dash = false;
    bool UIEquip = false, UISystem = false, UIIngredients = false;
    bool Interact = false, HyperJump = false, QuickFall = false;
};

// An action's keys, and the stick directions that count as these keys. No stage uses this.
struct KeyCodeBind {
    static constexpr float VerticalThershold = 0.8f;  // least tilt of the stick that counts, from 0 to 1
    static constexpr std::string_view Vertical = "Vertical";

    std::vector<KeyCode> Keys;
    Arrows Axis;  // the stick's direction; only up and down count

    bool Check() const;  // true if all of the keys are held
};

// Combines several key schemes, for players who use them at the same time. In each scheme the first four keys
// mean the attacks, the jump and the dash, whatever their names are. No stage uses it.
class InputConverter : public Component {
public:
    std::vector<Ref<InputManager>> Scenarios;
    quastel::CombatInputData CombatInputData;

    void Fields(FieldList& fields) override { fields.Add("Scenarios", Scenarios); }
    void Update(float dt) override;
};

// Fills CombatInputData from the key scheme that is in use. No stage uses it.
class PlayerInput2 : public Component {
public:
    quastel::CombatInputData CombatInputData;
    quastel::InputScenarioDecider* InputScenarioDecider = nullptr;

    void Fields(FieldList& fields) override { fields.Add("InputScenarioDecider", InputScenarioDecider); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
