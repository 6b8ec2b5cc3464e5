#pragma once

#include <string_view>

#include "engine/asset_manager.h"
#include "host/scene/object.h"

// The key items that lie in stages, and the panel that appears when the hero finds one.
namespace content {

void MakeKeyItemLooks(pellorin::AssetManager& assets);
// Builds the panel that appears when the hero finds a key item. Called once, by the battle's scene.
void BuildKeyItemPopUp();
// Places a key item, which floats above the ground. It disappears when the player owns it.
host::Object& PlaceKeyItem(std::string_view key, host::Vec2 place);

}  // namespace content
