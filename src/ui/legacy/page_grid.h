#pragma once

#include "progress/game_manager.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/older_grid.h"

// Things that most menus of the older generation have in common.
namespace redev::quastel {

// The running game's saved data. Only these menus still read and write its older parts.
inline UserData& Game() {
    return QSManager::Instance->UserData;
}

// A grid of a menu that is one of `FlowManager`'s pages: closing it leads back to the game.
class PageGrid : public UINavigationGrid {
public:
    void Close() override { FlowManager::Get()->SetCurrent(1); }
};

}  // namespace redev::quastel
