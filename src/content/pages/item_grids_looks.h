#pragma once

#include "host/scene/object.h"
#include "ui/chapter/older/item_grids.h"

namespace content {

// Adds the page of chests, and the dock and hands that hold the hero's items. The stage needs the battle's
// base scene.
void AddItemGrids();

// Adds slots for an inventory to the panel `card`, row by row. Returns the panel's grid component.
redev::quastel::InventoryUIController& AddItemGrid(host::Object& card, host::Vec2 first, int columns,
                                                   int rows);

}  // namespace content
