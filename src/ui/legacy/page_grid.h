#pragma once

#include "progress/game_manager.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/older_grid.h"

// Parts that most menus of the older generation need.
namespace redev::quastel {

// Returns the data of the current game. Only these menus still use its older parts.
inline UserData& Game() {
    return QSManager::Instance->UserData;
}

// A grid on one of the pages of `FlowManager`. When the player closes it, the game continues.
class PageGrid : public UINavigationGrid {
public:
    void Close() override { FlowManager::Get()->SetCurrent(1); }
};

}  // namespace redev::quastel
