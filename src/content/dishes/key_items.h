#pragma once

#include <string_view>

#include "engine/asset_manager.h"
#include "host/scene/object.h"

// The key items that lie in stages, and the card that presents one.
namespace content {

void MakeKeyItemLooks(pellorin::AssetManager& assets);
// The battle's scene needs it once.
void BuildKeyItemPopUp();
// The item floats above the ground until the player has it.
host::Object& PlaceKeyItem(std::string_view key, host::Vec2 place);

}  // namespace content
