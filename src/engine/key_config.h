#pragma once

#include <span>
#include <vector>

#include "engine/input_name.h"
#include "host/input/key_code.h"

namespace redev {

// An input and the keys that it answers to.
struct KeyConfigPair {
    quastel::InputName InputName = quastel::InputName::None;
    std::vector<KeyCode> KeyCodes;

    // What was usual with each make of controller. Today's first keys are in user_input.cpp.
    static const std::span<const KeyConfigPair> DefaultPlaystation, DefaultXbox;

    bool IsDown() const;  // one of them went down in this frame
    bool Has(KeyCode key) const;
};

// Of every input whose keys can be configured, in the settings' order. None without a running engine. Good
// until the next call.
std::span<const KeyConfigPair> GetKeyConfigPairs();

}  // namespace redev
