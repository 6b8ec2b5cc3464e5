#pragma once

#include <span>
#include <vector>

#include "engine/input_name.h"
#include "host/input/key_code.h"

namespace redev {

// An input and its keys.
struct KeyConfigPair {
    quastel::InputName InputName = quastel::InputName::None;
    std::vector<KeyCode> KeyCodes;

    // The former defaults for each make of controller. Today's defaults are in user_input.cpp.
    static const std::span<const KeyConfigPair> DefaultPlaystation, DefaultXbox;

    bool IsDown() const;  // one of the keys went down in this frame
    bool Has(KeyCode key) const;
};

// The pairs of all inputs that can be configured, in the settings' order. Empty without a running engine.
// Valid until the next call.
std::span<const KeyConfigPair> GetKeyConfigPairs();

}  // namespace redev
