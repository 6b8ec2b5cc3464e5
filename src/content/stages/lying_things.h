#pragma once

#include <string_view>

#include "host/scene/object.h"

// Things that lie on the ground until the hero picks them up.
namespace content {

// Builds the pool of items that monsters, chests and trees drop. The battle's scene needs it once.
void BuildDrops();

// Places "First weapon", a stick, or "Second weapon", a seed to throw. It lies there until the hero has taken
// it.
void PlaceFirstWeapon(std::string_view name, host::Vec2 place);

}  // namespace content
