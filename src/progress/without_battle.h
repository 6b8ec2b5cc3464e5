#pragma once

#include "host/scene/component.h"
#include "progress/game_manager.h"

namespace redev {

// While this component exists, no battle is loaded when a scene is started directly, without the title
// screen.
class WithoutBattle : public Component {
public:
    void Awake() override { QSManager::EnableLoadingBattleManager = false; }
    void OnDestroy() override { QSManager::EnableLoadingBattleManager = true; }
};

}  // namespace redev
