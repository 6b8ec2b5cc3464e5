#pragma once

#include <string_view>

#include "framework/text.h"

namespace redev::quastel {

// Everything that a player can want to do. Settings and scenes hold these numbers.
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

// The name in the key configuration: a source text.
std::string_view GetName(InputName name);
// The names as scenes write them ("MainAttack").
std::span<const NameOf<InputName>> NamesOf(InputName);
// Throws for any other text.
InputName ParseInputName(std::string_view name);

}  // namespace redev::quastel
