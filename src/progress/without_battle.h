#pragma once

#include "host/scene/component.h"
#include "progress/game_manager.h"

namespace redev {

// While this component exists, a scene that was started without the title gets no battle.
class WithoutBattle : public Component {
public:
    void Awake() override { QSManager::EnableLoadingBattleManager = false; }
    void OnDestroy() override { QSManager::EnableLoadingBattleManager = true; }
};

}  // namespace redev
