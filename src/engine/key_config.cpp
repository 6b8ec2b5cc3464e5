#include "engine/key_config.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/input/input.h"

namespace redev {
namespace {

using quastel::InputName;
using enum KeyCode;

constexpr KeyCode Button(int number) {
    return ButtonCode(number);
}

const KeyConfigPair kPlaystation[] = {
    {InputName::Jump, {W, Space, Button(1)}},
    {InputName::MainAttack, {J, Mouse0, Button(0), Button(6)}},
    {InputName::SubAttack, {K, Mouse1, Button(7), Button(3), Button(7)}},
    {InputName::Dodge, {LeftShift, Button(5), Button(2)}},
    {InputName::Interact, {E, Button(4)}},
    {InputName::UISystem, {Escape, Button(9)}},
    {InputName::UIIngredients, {Tab, Button(8)}},
};
const KeyConfigPair kXbox[] = {
    {InputName::Jump, {W, Space, Button(0)}},       {InputName::MainAttack, {J, Mouse0, Button(2)}},
    {InputName::SubAttack, {K, Mouse1, Button(3)}}, {InputName::Dodge, {LeftShift, Button(5), Button(1)}},
    {InputName::Interact, {E, Button(4)}},          {InputName::UISystem, {Escape, Button(7)}},
    {InputName::UIIngredients, {Tab, Button(6)}},
};

}  // namespace

const std::span<const KeyConfigPair> KeyConfigPair::DefaultPlaystation = kPlaystation,
                                     KeyConfigPair::DefaultXbox = kXbox;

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
