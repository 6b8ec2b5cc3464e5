#pragma once

#include "combat/damage_modules.h"
#include "framework/game_side.h"
#include "hero/hero_numbers.h"

namespace redev::quastel {

// Multiplies the damage of each hit by a factor for the game's difficulty. The difficulty is read at each
// hit, because the player can change it at any time. While the game is paused, hits do no damage, because the
// player can't defend the hero.
class HurtByDifficulty : public DefensiveModule {
public:
    DamageTypes Calculate(DamageTypes damage, Offensive&, quastel::Defensive&) override {
        const ISavedGame* game = ISavedGame::Instance;
        const IGameManager* stage = IGameManager::Instance;
        float scale = stage && stage->Pause() ? 0 : 1;
        if (game) {
            scale *= game->EasyMode()   ? hero_numbers::kEasyDamageFactor
                     : game->HardMode() ? hero_numbers::kHardDamageFactor
                                        : 1;
            scale *= game->NewGamePlus() ? hero_numbers::kNewGamePlusDamageFactor : 1;
        }
        return damage * scale;
    }
};

}  // namespace redev::quastel
