#include "hero/keys.h"

#include "progress/game_manager.h"

namespace redev::quastel {

void UpdateKeySchemes() {
    const QSManager* game = QSManager::Instance;
    if (game && game->InputScenarioDecider) {
        if (!game->InputScenarioDecider->Resting || !game->InputScenarioDecider->Current) {
            game->InputScenarioDecider->CheckKeyInputs();
        }
        game->InputScenarioDecider->Current->RuntimeUpdate(game->AnyUIOpened());
    }
}

namespace keys {

InputManager* Scheme() {
    const QSManager* game = QSManager::Instance;
    return game && game->InputScenarioDecider ? game->InputScenarioDecider->Current.Get() : nullptr;
}

bool Press(InputName name) {
    InputManager* scheme = Scheme();
    return scheme && scheme->Press(name);
}

bool Down(InputName name) {
    InputManager* scheme = Scheme();
    const InputKey* key = scheme ? scheme->GetKey(name) : nullptr;
    return key && key->Down();
}

bool Up(InputName name) {
    InputManager* scheme = Scheme();
    const InputKey* key = scheme ? scheme->GetKey(name) : nullptr;
    return key && key->Up();
}

bool IsUsingJoystick() {
    const QSManager* game = QSManager::Instance;
    const InputScenario scenario = game && game->InputScenarioDecider
                                       ? game->InputScenarioDecider->InputScenario
                                       : InputScenario::MouseKeyboard;
    return scenario == InputScenario::PlayStation || scenario == InputScenario::Xbox;
}

}  // namespace keys
}  // namespace redev::quastel
