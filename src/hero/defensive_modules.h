#pragma once

#include "combat/damage_modules.h"
#include "framework/game_side.h"
#include "hero/hero_numbers.h"

// What the hero himself makes of the hits that he takes.
namespace redev::quastel {

// By how much the game's difficulty changes them. It asks at each hit: the player may make it easier at any
// time. Nobody is hurt while he reads a card and can't defend himself.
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
