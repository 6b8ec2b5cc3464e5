#include "scene/fight_difficulty.h"

#include <algorithm>

#include "framework/game_side.h"

namespace pellorin {

int FightDifficulty() {
    const ISavedGame* game = ISavedGame::Instance;
    if (!game) {
        return 0;
    }
    const int chosen = game->HardMode() ? 2 : game->EasyMode() ? 0 : 1;
    return game->NewGamePlus() ? std::max(game->Difficulty(), chosen) : game->Difficulty();
}

}  // namespace pellorin
