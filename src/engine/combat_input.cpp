/*
 * Turns the state of keys and axes into flags for combat. One converter merges the keys of several
 * schemes by their position in the list, while the other reads only the current scheme and asks
 * for keys by name. Both write their result to CombatInputData on each update.
 */
#include "engine/combat_input.h"

#include <algorithm>

#include "host/input/input.h"

namespace redev::quastel {

bool KeyCodeBind::Check() const {
    // An empty key list counts as held, so a binding can consist of an axis direction alone. The
    // axis must go beyond the threshold; a value equal to it isn't enough.
    return std::ranges::all_of(Keys, KeyHeld) && (!Axis.Up || host::Axis(Vertical) > VerticalThershold) &&
           (!Axis.Down || host::Axis(Vertical) < -VerticalThershold);
}

void InputConverter::Update(float) {
    // The flags below are only ever added with |=, so without this reset a released key would stay
    // held.
    CombatInputData = {};
    for (const Ref<InputManager>& scheme : Scenarios) {
        auto isHeld = [&keys = scheme->Inputs](size_t index) {
            // Schemes may have fewer keys or empty places, which count as not held.
            return index < keys.size() && keys[index] && keys[index]->Press();
        };
        CombatInputData.MainAttack |= isHeld(0);
        CombatInputData.SubAttack |= isHeld(1);
        CombatInputData.Jump |= isHeld(2);
        CombatInputData.Dash |= isHeld(3);
    }
}

void PlayerInput2::Update(float) {
    InputManager* scheme = InputScenarioDecider ? InputScenarioDecider->Current.Get() : nullptr;
    if (!scheme) {
        return;
    }
    CombatInputData.Arrows = {.Up = scheme->Press(InputName::Up),
                              .Down = scheme->Press(InputName::Down),
                              .Right = scheme->Press(InputName::Right),
                              .Left = scheme->Press(InputName::Left)};
    CombatInputData.MainAttack = scheme->Press(InputName::MainAttack);
    CombatInputData.SubAttack = scheme->Press(InputName::SubAttack);
    CombatInputData.Jump = scheme->Press(InputName::Jump);
    CombatInputData.Dash = scheme->Press(InputName::Dodge);
    const InputKey* jump = scheme->GetKey(InputName::Jump);
    // Jump stays set while Press reports the key, but AirJump follows Down(). It is false if the
    // scheme has no jump key.
    CombatInputData.AirJump = jump && jump->Down();
    CombatInputData.HyperJump = scheme->Press(InputName::HyperJump);
}

}  // namespace redev::quastel
