#pragma once

#include <string_view>

#include "engine/asset_manager.h"
#include "host/scene/object.h"

// The key items that lie in stages, and the panel that presents a new one.
namespace content {

void MakeKeyItemLooks(pellorin::AssetManager& assets);
// Builds the panel that presents a new key item. Called once, by the battle's scene.
void BuildKeyItemPopUp();
// The item floats above the ground until the player owns it.
host::Object& PlaceKeyItem(std::string_view key, host::Vec2 place);

}  // namespace content
