#pragma once

#include "host/scene/object.h"
#include "ui/chapter/older/item_grids.h"

namespace content {

// The page of chests, and the dock and hands of a hero who has them. The stage must have the battle's base.
void AddItemGrids();

// Slots for an inventory, row by row. The card gets the grid.
redev::quastel::InventoryUIController& AddItemGrid(host::Object& card, host::Vec2 first, int columns,
                                                   int rows);

}  // namespace content
