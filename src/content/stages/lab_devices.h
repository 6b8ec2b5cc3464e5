#pragma once

#include <string_view>

#include "host/scene/object.h"

// The doors and the lasers of the laboratory. Bells open the doors. `place` is on the ground. But a laser
// hangs from the ceiling above its place.
namespace content {

// Places a door that is two units high. It opens forever when the hero touches its bell, or when he comes
// from the other side.
host::Object& PlaceLabDoor(std::string_view name, host::Vec2 place);

// Places a laboratory door at the end of a boss's pit. It is only shut while the boss fights the hero there.
host::Object& PlacePitGate(std::string_view name, host::Vec2 place);

// Places the bell that opens a door. The door must already exist, and the first part of the path is its name.
// The bell may be far away from the door. So a note on the wall shows the door's number and the direction.
host::Object& PlaceLabBell(std::string_view path, host::Vec2 place);

// Places the bars of a cage. The first part of the path is the name of a door. The bell of this door also
// opens the cage, and frees the people in it.
host::Object& PlaceCage(std::string_view path, host::Vec2 place);

// Places a beam between the floor and the ceiling. When the hero touches the bell in its post, the beam is
// off for some seconds.
host::Object& PlaceLaserGate(std::string_view name, host::Vec2 place);

// Places a laser. It shows for a moment where it aims, and then it burns there for a while.
host::Object& PlaceLaser(std::string_view name, host::Vec2 place);

// Places a cupboard that moves to and fro. It can carry the hero.
host::Object& PlaceCupboard(std::string_view name, host::Vec2 place);
// Places such a cupboard with a laser on its top.
host::Object& PlaceArmedCupboard(std::string_view path, host::Vec2 place);

}  // namespace content
