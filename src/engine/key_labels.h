#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/input/key_code.h"

namespace redev {

// Returns a key's name in the player's language: "Space", "Left click", "←". Returns an empty text for
// KeyCode::None.
std::string KeyLabel(KeyCode key);
// Returns the labels of several keys as one text: "W / Space".
std::string KeyLabels(std::span<const KeyCode> keys);
// Replaces the names of inputs in a translated text by the player's keys or buttons. The names stand in
// quotation marks: "Up" + "Main weapon" becomes "W" + "Left click".
std::string WithKeys(std::string text);

}  // namespace redev
