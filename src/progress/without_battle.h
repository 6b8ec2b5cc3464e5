#pragma once

#include "host/scene/component.h"
#include "progress/game_manager.h"

namespace redev {

// Keeps the battle from being loaded beside the scene that this is in.
class WithoutBattle : public Component {
public:
    void Awake() override { QSManager::EnableLoadingBattleManager = false; }
    void OnDestroy() override { QSManager::EnableLoadingBattleManager = true; }
};

}  // namespace redev
