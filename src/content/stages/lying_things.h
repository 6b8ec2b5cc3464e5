#pragma once

#include <string_view>

#include "host/scene/object.h"

// Things that lie on the ground until the hero picks them up.
namespace content {

// Builds the pool for the items that fall from monsters, chests and trees. Called once, by the battle's
// scene.
void BuildDrops();

// Places "First weapon", which is a stick, or "Second weapon", which is a seed to throw. It lies there until
// the hero picks it up.
void PlaceFirstWeapon(std::string_view name, host::Vec2 place);

}  // namespace content
