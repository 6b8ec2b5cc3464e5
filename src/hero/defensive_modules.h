#pragma once

#include "combat/damage_modules.h"
#include "framework/game_side.h"
#include "hero/hero_numbers.h"

// The hero's own rule for the hits that he takes.
namespace redev::quastel {

// Scales each hit by the game's difficulty. It asks for that at each hit, because the player may make the
// game easier at any time. No hit counts while the game is paused, such as for a card: the player can't
// defend the hero then.
class HurtByDifficulty : public DefensiveModule {
public:
    DamageTypes Calculate(DamageTypes damage, Offensive&, quastel::Defensive&) override {
        const ISavedGame* game = ISavedGame::Instance;
        const IGameManager* stage = IGameManager::Instance;
        float scale = stage && stage->Pause() ? 0 : 1;
        if (game) {
            scale *= game->EasyMode() ? hero_numbers::kEasy : game->HardMode() ? hero_numbers::kHard : 1;
            scale *= game->NewGamePlus() ? hero_numbers::kNewGamePlus : 1;
        }
        return damage * scale;
    }
};

}  // namespace redev::quastel
