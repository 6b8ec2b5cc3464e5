#include "progress/game_manager.h"
#include "state.h"

// What the player owns.
namespace {

const player::StateSection kProgress("progress", [] {
    host::Json state;
    if (const auto* game = redev::QSManager::Instance) {
        state.Add("exp", game->UserData.Exp);
    }
    return state;
});

}  // namespace
