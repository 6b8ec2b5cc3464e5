/*
 * Turns the configurable inputs of the running engine into pairs of an input and its keys, and
 * answers simple questions about such a pair. The pairs are copied anew at each call, so a new
 * call is needed to see later changes of the keys. Two fixed tables hold a set of default pairs
 * for each make of controller.
 */
#include "engine/key_config.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/input/input.h"

namespace redev {
namespace {

using quastel::InputName;
using enum KeyCode;

constexpr KeyCode PadButton(int number) {
    return ButtonCode(number);
}

const KeyConfigPair kPlaystation[] = {
    {InputName::Jump, {W, Space, PadButton(1)}},
    {InputName::MainAttack, {J, Mouse0, PadButton(0), PadButton(6)}},
    {InputName::SubAttack, {K, Mouse1, PadButton(7), PadButton(3), PadButton(7)}},
    {InputName::Dodge, {LeftShift, PadButton(5), PadButton(2)}},
    {InputName::Interact, {E, PadButton(4)}},
    {InputName::UISystem, {Escape, PadButton(9)}},
    {InputName::UIIngredients, {Tab, PadButton(8)}},
};
// The numbers differ from the table above although the action is the same: Jump is A, number 0,
// here and cross, number 1, there.
const KeyConfigPair kXbox[] = {
    {InputName::Jump, {W, Space, PadButton(0)}},
    {InputName::MainAttack, {J, Mouse0, PadButton(2)}},
    {InputName::SubAttack, {K, Mouse1, PadButton(3)}},
    {InputName::Dodge, {LeftShift, PadButton(5), PadButton(1)}},
    {InputName::Interact, {E, PadButton(4)}},
    {InputName::UISystem, {Escape, PadButton(7)}},
    {InputName::UIIngredients, {Tab, PadButton(6)}},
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
    // Outlives the call so that the returned span has something to point to. Each call overwrites
    // it, also for those who still hold an earlier span.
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
        // Empty key slots are dropped, so {None, E} becomes {E}. An input without keys keeps its
        // pair, with an empty list.
        std::erase(pairs[i].KeyCodes, KeyCode::None);
    }
    return pairs;
}

}  // namespace redev
