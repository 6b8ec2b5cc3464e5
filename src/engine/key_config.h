#pragma once

#include <span>
#include <vector>

#include "engine/input_name.h"
#include "host/input/key_code.h"

namespace redev {

// An input and the keys that trigger it.
struct KeyConfigPair {
    quastel::InputName InputName = quastel::InputName::None;
    std::vector<KeyCode> KeyCodes;

    // Older default keys for each make of controller. No code uses them; the current defaults are in
    // user_input.cpp.
    static const std::span<const KeyConfigPair> DefaultPlaystation, DefaultXbox;

    bool IsDown() const;  // true if one of the keys was pressed in this frame
    bool Has(KeyCode key) const;
};

// Returns all inputs that the player can configure, with their keys, in the order of the settings. Returns an
// empty list if no engine runs. The result is valid until the next call.
std::span<const KeyConfigPair> GetKeyConfigPairs();

}  // namespace redev
