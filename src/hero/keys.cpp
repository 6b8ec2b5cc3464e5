/*
 * Answers questions about the player's input from two sources: the key that belongs to a name, and
 * the input scenario decider of the game manager. UpdateKeySchemes brings the decider's scheme up
 * to date, and Scheme hands out that same scheme. Without a game manager or a decider nothing is
 * updated, Scheme returns null, and the player counts as using mouse and keyboard.
 */
#include "hero/keys.h"

#include "engine/user_input.h"
#include "framework/utility.h"
#include "progress/game_manager.h"

namespace redev::quastel {

void UpdateKeySchemes() {
    const QSManager* game = QSManager::Instance;
    if (game && game->InputScenarioDecider) {
        // The check also runs when a resting decider has no scheme, because the update below uses
        // Current without a test for null.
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
    const pellorin::UserInputKey* key = InputKey::GetInputKey(name);
    return key && key->IsPressing();
}

bool Down(InputName name) {
    const pellorin::UserInputKey* key = InputKey::GetInputKey(name);
    return key && key->IsDown();
}

bool Up(InputName name) {
    const pellorin::UserInputKey* key = InputKey::GetInputKey(name);
    return key && key->IsUp();
}

bool IsUsingJoystick() {
    if (Porting::IsMobile && pellorin::UserInputKey::UsingVirtualButtons) {
        return false;  // while the player uses the controls on the screen, a controller doesn't count
    }
    const QSManager* game = QSManager::Instance;
    const InputScenario scenario = game && game->InputScenarioDecider
                                       ? game->InputScenarioDecider->InputScenario
                                       : InputScenario::MouseKeyboard;
    return scenario == InputScenario::PlayStation || scenario == InputScenario::Xbox;
}

}  // namespace keys
}  // namespace redev::quastel
