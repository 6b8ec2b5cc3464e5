#pragma once

#include "engine/asset_manager.h"

namespace content {

// Gives all that a player can hold its icon. Ingredients have theirs in art/ingredient, key items in
// art/key_item, each under its own key or the older name that several may share.
void MakeItemIcons(pellorin::AssetManager& assets);

// The scene that pages load before they show ingredients.
void RegisterItemIcons();

}  // namespace content
