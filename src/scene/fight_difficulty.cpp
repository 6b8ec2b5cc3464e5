/*
 * Works out the boss difficulty from the saved game, or gives 0 without one.
 */
#include "scene/fight_difficulty.h"

#include <algorithm>

#include "framework/game_side.h"

namespace pellorin {

int FightDifficulty() {
    const ISavedGame* game = ISavedGame::Instance;
    if (!game) {
        return 0;
    }
    constexpr int kNewerBossDifficulty = 2;
    // In later playthroughs 1 becomes 2, and 3 stays 3.
    return game->NewGamePlus() && !game->EasyMode() ? std::max(game->Difficulty(), kNewerBossDifficulty)
                                                    : game->Difficulty();
}

}  // namespace pellorin
