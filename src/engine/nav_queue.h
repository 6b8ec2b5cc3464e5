#pragma once

#include "ui/framework/grid_navigation.h"

namespace pellorin {

// A menu that can be opened over the game. To close itself, it removes itself from the NavQueue.
class INavQueueItem {
public:
    INavQueueItem() = default;
    INavQueueItem(const INavQueueItem&) = delete;
    virtual ~INavQueueItem();

    // Returns the grid that gets the player's input while this menu is on top.
    virtual UINavigationGridIndexer& Navigation() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

// The stack of open menus: each lies above the menu from which it was opened. The game pauses while any menu
// is open.
class NavQueue {
public:
    static void Push(INavQueueItem& item);
    // Closes the topmost menu, and gives the input back to the menu under it.
    static void Pop();
    // Empties the queue without hiding the menus.
    static void Clear();
    static int Count();
};

}  // namespace pellorin
