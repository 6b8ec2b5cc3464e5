#include "engine/key_config.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/input/input.h"

namespace redev {

bool KeyConfigPair::IsDown() const {
    return std::ranges::any_of(KeyCodes, KeyDown);
}
bool KeyConfigPair::Has(KeyCode key) const {
    return std::ranges::find(KeyCodes, key) != KeyCodes.end();
}

std::span<const KeyConfigPair> GetKeyConfigPairs() {
    static std::vector<KeyConfigPair> pairs;
    pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (!engine) {
        return {};
    }
    auto inputs = engine->Input->InputsCanConfigInKeyboard();
    pairs.resize(inputs.size());
    for (size_t i = 0; i < inputs.size(); ++i) {
        std::span<const KeyCode> keys = inputs[i]->Keys();
        pairs[i].InputName = inputs[i]->Index();
        pairs[i].KeyCodes.assign(keys.begin(), keys.end());
        std::erase(pairs[i].KeyCodes, KeyCode::None);
    }
    return pairs;
}

}  // namespace redev
