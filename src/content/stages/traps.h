#pragma once

#include <string_view>

#include "host/scene/object.h"

// Places are on the ground.
namespace content {

// What the picture shows shakes at each blow, by so many units at most, and that is all.
void BearBlows(host::Object& look, float shakes);

// Hangs from nothing and bears every blow.
host::Object& PlaceSandbag(std::string_view name, host::Vec2 place);

// Snaps shut under whoever steps on it.
host::Object& PlaceMouseTrap(std::string_view name, host::Vec2 place);

// Shoots to the left or to the right, again and again. A blow knocks its bullets down.
host::Object& PlaceShooter(std::string_view name, host::Vec2 place, bool right);

}  // namespace content
