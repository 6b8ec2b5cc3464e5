#pragma once

#include "ui/framework/grid_navigation.h"

namespace pellorin {

// A menu that can be opened over the game. It closes itself by taking itself off the queue.
class INavQueueItem {
public:
    INavQueueItem() = default;
    INavQueueItem(const INavQueueItem&) = delete;
    virtual ~INavQueueItem();

    // Returns the grid that gets the player's input while this menu is the topmost.
    virtual UINavigationGridIndexer& Navigation() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

// The open menus, each above the one that it was opened from. The game stands still as long as there is one.
class NavQueue {
public:
    static void Push(INavQueueItem& item);
    // Closes the topmost menu, and gives the input back to the one below.
    static void Pop();
    // Empties the queue without hiding the menus.
    static void Clear();
    static int Count();
};

}  // namespace pellorin
