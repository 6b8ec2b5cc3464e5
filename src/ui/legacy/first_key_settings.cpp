/*
 * Asks for four keys in turn and stores them as JSON in the preferences. Use starts a routine that
 * shows one hint at a time and waits for a press, frame by frame. A Capture object inside the
 * routine holds the pause and the visible Root, so both end with the routine, even if it is
 * destroyed early.
 */
#include "ui/legacy/first_key_settings.h"

#include <algorithm>

#include "host/input/input.h"
#include "host/scene/routine.h"
#include "host/storage/json.h"
#include "host/storage/preferences.h"
#include "progress/game_manager.h"

namespace redev::quastel::UI {

void KeyConfig::Fields(FieldList& fields) {
    fields.Add("InputJump", InputJump).Add("InputMainAttack", InputMainAttack);
    fields.Add("InputSubAttack", InputSubAttack).Add("InputDash", InputDash).Add("Root", Root);
}

void KeyConfig::Start(Component& host) {
    host.StartRoutine([this]() -> Routine {
        const Capture capture(*this);
        for (KeyWrapper* action : All()) {
            Isolate(*action);
            do {  // waits for the next frame first, because the previous press must not count
                co_await NextFrame();
            } while (!AnyKeyDown());
            // If several keys go down in one frame, the first in the order of AllKeyCodes counts.
            // If none of the listed keys is down, the action keeps its previous Key and the next
            // one is asked for.
            const auto pressed = std::ranges::find_if(AllKeyCodes(), KeyDown);
            if (pressed != AllKeyCodes().end()) {
                action->Key = *pressed;
            }
        }
        // Reached only after the last action, so an interrupted routine leaves the stored keys
        // unchanged. The order must match KeyConfigData, since swapped keys would still compile.
        Save({InputJump.Key, InputMainAttack.Key, InputSubAttack.Key, InputDash.Key});
    });
}

KeyConfig::Capture::Capture(KeyConfig& config) : Config(config) {
    QSManager::Instance->SetPause(true);
    Config.Configing = true;
    Config.Root->SetActive(true);
}
KeyConfig::Capture::~Capture() {
    if (Config.Root) {
        Config.Root->SetActive(false);
    }
    Config.Configing = false;
    QSManager::Instance->SetPause(false);
}

void KeyConfig::Isolate(const KeyWrapper& shown) {
    for (const KeyWrapper* action : All()) {
        action->Hint->SetActive(action == &shown);
    }
}

void KeyConfig::Save(const KeyConfigData& data) {
    Json keys = Json::Object();
    for (const auto& [name, key] : {std::pair{"Jump", data.Jump},
                                    {"MainAttack", data.MainAttack},
                                    {"SubAttack", data.SubAttack},
                                    {"Dash", data.Dash}}) {
        keys.Add(name, static_cast<int>(key));
    }
    SetPreference(KeyConfigKey, keys.Write());
}

void KeyConfigUIManager::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("KeyConfig", KeyConfig);
}

void KeyConfigUIManager::Use() {
    // Use can come again while keys are being captured, for example from a click through
    // PressToUse. A second routine would react to the same presses.
    if (!KeyConfig.Configing) {
        KeyConfig.Start(*this);
    }
}

}  // namespace redev::quastel::UI
