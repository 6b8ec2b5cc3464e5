#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/input/key_code.h"

namespace redev {

// What people call a key, in the player's language: "Space", "Left click", "←". Empty for none.
std::string KeyLabel(KeyCode key);
// "W / Space"
std::string KeyLabels(std::span<const KeyCode> keys);

}  // namespace redev
