#pragma once

#include <string_view>

#include "host/scene/object.h"

// In all functions of this file `place` is on the ground.
namespace content {

// Blows have no effect on this person's figure, because the hero should talk to the person.
void IgnoreBlows(host::Object& look);

// Places a sandbag that floats in the air. Blows can't break it.
host::Object& PlaceSandbag(std::string_view name, host::Vec2 place);

// Places a trap that snaps shut when the hero steps on it.
host::Object& PlaceMouseTrap(std::string_view name, host::Vec2 place);

// Places a gun that shoots to the left or to the right, again and again. A blow makes its bullets fall down.
host::Object& PlaceShooter(std::string_view name, host::Vec2 place, bool right);

}  // namespace content
