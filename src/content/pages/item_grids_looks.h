#pragma once

#include "host/scene/object.h"
#include "ui/chapter/older/item_grids.h"

namespace content {

// Adds the page for chests, the bar with the hero's items, and a slot for each of his hands. The items are
// those of `IDockHero::Instance`. No stage uses this.
void AddItemGrids();

// Adds slots for items to the panel `card`, row by row. Returns the grid component of the panel.
redev::quastel::InventoryUIController& AddItemGrid(host::Object& card, host::Vec2 first, int columns,
                                                   int rows);

}  // namespace content
