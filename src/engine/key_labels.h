#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/input/key_code.h"

namespace redev {

// A key's name in the player's language: "Space", "Left click", "←". Empty for KeyCode::None.
std::string KeyLabel(KeyCode key);
// Joins the labels of several keys: "W / Space".
std::string KeyLabels(std::span<const KeyCode> keys);
// Replaces each input that stands in quotes in a translated text by the player's key or button: "Up" + "Main
// weapon" becomes "W" + "Left click".
std::string WithKeys(std::string text);

}  // namespace redev
