#pragma once

#include "progress/game_manager.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/older_grid.h"

// Parts that most menus of the older generation need.
namespace redev::quastel {

// Returns the saved data of the current game. It contains the older dishes and weapons, which these menus
// show.
inline UserData& Game() {
    return QSManager::Instance->UserData;
}

// A grid on one of the pages of `FlowManager`. When the player closes it, the game continues.
class PageGrid : public UINavigationGrid {
public:
    void Close() override { FlowManager::Get()->SetCurrent(1); }
};

}  // namespace redev::quastel
