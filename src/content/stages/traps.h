#pragma once

#include <string_view>

#include "host/scene/object.h"

// Places are on the ground.
namespace content {

// Blows do nothing to whom the picture shows, who wants to be spoken to.
void ShrugOffBlows(host::Object& look);

// Hangs from nothing and bears every blow.
host::Object& PlaceSandbag(std::string_view name, host::Vec2 place);

// Snaps shut under whoever steps on it.
host::Object& PlaceMouseTrap(std::string_view name, host::Vec2 place);

// Shoots to the left or to the right, again and again. A blow knocks its bullets down.
host::Object& PlaceShooter(std::string_view name, host::Vec2 place, bool right);

}  // namespace content
