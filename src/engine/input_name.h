#pragma once

#include <string_view>

#include "framework/text.h"

namespace redev::quastel {

// All actions for which the player has an input. Settings and scenes store these numbers, so they must not
// change.
enum class InputName : int {
    None = 0,
    Up = 1,
    Left = 2,
    Right = 3,
    Down = 4,
    MainAttack = 5,
    SubAttack = 6,
    Jump = 7,
    Dodge = 8,
    Roll = 8,
    UIEquipment = 9,
    UISystem = 10,
    UIIngredients = 11,
    Interact = 12,
    HyperJump = 13,
    JumperSlash = 14,
    QuickFall = 15,
    Deny = 16,
    Cancel = 16,
    Skip = 17,
    Confirm = 18,
    Reload = 19,
    Control = 20,
};

// Returns the input's name in the key settings, untranslated.
std::string_view GetName(InputName name);
// Returns all inputs with the names that scenes use for them, such as "MainAttack".
std::span<const NameOf<InputName>> NamesOf(InputName);
// Returns the input with this name. Throws if there is none.
InputName ParseInputName(std::string_view name);

}  // namespace redev::quastel
