#pragma once

#include "progress/game_manager.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/older_grid.h"

// Things that most menus of the older generation have in common.
namespace redev::quastel {

// The running game's record, whose older parts only they still read and write.
inline UserData& Game() {
    return QSManager::Instance->UserData;
}

// A grid of a menu that is a step of the course of pages: leaving it leads back to the game.
class PageGrid : public UINavigationGrid {
public:
    void Close() override { FlowManager::Get()->SetCurrent(1); }
};

}  // namespace redev::quastel
