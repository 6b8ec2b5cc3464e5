#pragma once

#include <string_view>

#include "host/scene/object.h"

// All places in this file are on the ground.
namespace content {

// Makes a person's figure unaffected by blows, because the hero is meant to talk to that person.
void ShrugOffBlows(host::Object& look);

// A sandbag that hangs from nothing and bears every blow.
host::Object& PlaceSandbag(std::string_view name, host::Vec2 place);

// A trap that snaps shut under a hero who steps on it.
host::Object& PlaceMouseTrap(std::string_view name, host::Vec2 place);

// A gun that shoots to the left or to the right, again and again. A blow knocks its bullets down.
host::Object& PlaceShooter(std::string_view name, host::Vec2 place, bool right);

}  // namespace content
