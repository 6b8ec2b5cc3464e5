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
// A translated text in which inputs stand in quotes names the keys or buttons in hand: "Up" + "Main weapon"
// becomes "W" + "Left click".
std::string WithKeys(std::string text);

}  // namespace redev
