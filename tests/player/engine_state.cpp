/*
 * Lets scripts read the engine's input state, the framed words, the language and the key names,
 * and turns an input's name into a key. Each constant hands over a lambda that looks things up
 * when it is called, so the answers follow the current settings. Those that need the engine cope
 * with its absence by giving an empty result or no key.
 */
#include <typeinfo>

#include "engine/key_config.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/scene/component.h"
#include "host/ui/graphics.h"
#include "state.h"

// The engine's input state and the language, and the game's names for its inputs.
namespace player {
namespace {

using host::Json;

const StateSection kInputState("input_state", [] {
    pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (!engine) {
        return Json();
    }
    const pellorin::UserInputState& current = *engine->CurrentState();
    std::string name = host::NameOfType(typeid(current));
    // Cuts off the namespaces: "a::b::Menu" becomes "Menu". Without a colon, rfind gives npos, and
    // npos + 1 wraps to 0, so the whole name is kept.
    return Json(name.substr(name.rfind(':') + 1));
});
// The words of the entry under the player's cursor.
const StateSection kFramed("framed", [] {
    Json words = Json::List();
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    // Without an engine or a framed entry this is null, and the script gets an empty list.
    if (const host::Rect* framed = engine ? engine->Ui->Hovered() : nullptr) {
        std::vector<host::Text*> texts;
        framed->Owner().CollectBelow(texts);
        for (const host::Text* text : texts) {
            words.Append(text->Words);
        }
    }
    return words;
});
const StateSection kLanguage("language", [] { return Json(redev::SaveUniversal::Current.Language_String); });

// The names of an input's keys, as in "W Space".
const StateSection kKeys("keys", [] {
    Json keys;
    for (const redev::KeyConfigPair& pair : redev::GetKeyConfigPairs()) {
        std::string names;
        for (host::KeyCode code : pair.KeyCodes) {
            names += (names.empty() ? "" : " ") + std::string(host::KeyName(code));
        }
        keys.Add(redev::quastel::InputKey::GetInputKey(pair.InputName)->Name, names);
    }
    return keys;
});

const NamedInputs kInputs([](std::string_view name) {
    pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (!engine) {
        return host::KeyCode::None;
    }
    pellorin::UserInput& input = *engine->Input;
    // Holds pointers into the engine's live input, so changed keys are seen at the next call.
    const std::pair<std::string_view, const pellorin::UserInputKey*> names[] = {
        {"Right", &input.Right},
        {"Left", &input.Left},
        {"Up", &input.Up},
        {"Down", &input.Down},
        {"Confirm", &input.Confirm},
        {"Deny", &input.Deny},
        {"Quit", &input.Quit},
        {"OpenStatusUi", &input.OpenStatusUi},
        {"SubAttack", &input.SubAttack},
        {"MainAttack", &input.MainAttack},
        {"Jump", &input.Jump},
        {"Dodge", &input.Dodge},
        {"Interact", &input.Interact},
    };
    for (const auto& [known, key] : names) {
        if (known == name) {
            // Takes the first key that is set. An unknown name, or an input with no key set, falls
            // through to None.
            for (host::KeyCode code : key->Keys()) {
                if (code != host::KeyCode::None) {
                    return code;
                }
            }
        }
    }
    return host::KeyCode::None;
});

}  // namespace
}  // namespace player
