#pragma once

#include <string_view>

#include "host/scene/object.h"

// Places are on the ground.
namespace content {

// Lets the picture of somebody who wants to be spoken to bear blows unhurt.
void ShrugOffBlows(host::Object& look);

// Hangs from nothing and bears every blow.
host::Object& PlaceSandbag(std::string_view name, host::Vec2 place);

// Snaps shut under a hero who steps on it.
host::Object& PlaceMouseTrap(std::string_view name, host::Vec2 place);

// Shoots to the left or to the right, again and again. A blow knocks its bullets down.
host::Object& PlaceShooter(std::string_view name, host::Vec2 place, bool right);

}  // namespace content
