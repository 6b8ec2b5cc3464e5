#pragma once

#include "host/scene/component.h"
#include "progress/game_manager.h"

namespace redev {

// Keeps the battle away from the scene that holds it.
class WithoutBattle : public Component {
public:
    void Awake() override { QSManager::EnableLoadingBattleManager = false; }
    void OnDestroy() override { QSManager::EnableLoadingBattleManager = true; }
};

}  // namespace redev
