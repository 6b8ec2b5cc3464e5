#pragma once

#include "engine/asset_manager.h"

namespace content {

// Makes an icon for everything that the player can own. The images of ingredients are in art/ingredient,
// those of key items in art/key_item. An image has the item's key as its name, or an older name that several
// items may share.
void MakeItemIcons(pellorin::AssetManager& assets);

// Registers the scene that pages load before they show ingredients.
void RegisterItemIcons();

}  // namespace content
