#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "state.h"

// What the player owns.
namespace {

const player::StateSection kProgress("progress", [] {
    host::Json state;
    if (const auto* game = redev::QSManager::Instance) {
        state.Add("exp", game->UserData.Exp);
    }
    int ingredients = 0;
    for (const auto& [ingredient, count] : pellorin::UserStatus::Current().Ingredients) {
        ingredients += count;
    }
    state.Add("ingredients", ingredients);
    return state;
});

}  // namespace
