#pragma once

#include "host/scene/object.h"
#include "ui/chapter/older/item_grids.h"

namespace content {

// Adds the page for chests, and the bar and the hands that hold the hero's items. The stage needs the base
// scene of battles.
void AddItemGrids();

// Adds slots for items to the panel `card`, row by row. Returns the grid component of the panel.
redev::quastel::InventoryUIController& AddItemGrid(host::Object& card, host::Vec2 first, int columns,
                                                   int rows);

}  // namespace content
