#pragma once

#include <string_view>

#include "host/scene/object.h"

// The laboratory's doors, which bells open, and its lasers. Places are on the ground, except those of lasers,
// which hang from the ceiling above their place.
namespace content {

// A door, two units high. It opens for good when the hero touches its bell, or when he comes up from behind.
host::Object& PlaceLabDoor(std::string_view name, host::Vec2 place);

// A laboratory door at an end of a boss's pit. It is shut only while the boss fights the hero there.
host::Object& PlacePitGate(std::string_view name, host::Vec2 place);

// The bell that opens a door. The door exists already, and the path's first part is its name. The bell may be
// far from the door, so a note on the wall shows the door's number and the way there.
host::Object& PlaceLabBell(std::string_view path, host::Vec2 place);

// The bars of a cage. The path's first part names a door, whose bell raises the bars, too, and frees the
// people behind them.
host::Object& PlaceCage(std::string_view path, host::Vec2 place);

// A beam from floor to ceiling. When the hero touches the bell in its post, the beam is off for some seconds.
host::Object& PlaceLaserGate(std::string_view name, host::Vec2 place);

// A laser that shows for a moment where it aims, and burns there until it switches itself off.
host::Object& PlaceLaser(std::string_view name, host::Vec2 place);

// A cupboard that moves to and fro with a laser on its top.
host::Object& PlaceMovingCupboard(std::string_view path, host::Vec2 place);

}  // namespace content
