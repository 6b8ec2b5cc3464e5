#pragma once

#include "host/scene/object.h"

namespace content {

// Builds all that moves and breaks in the room of the drone boss, Nickle: the floors, the switches of her
// barrier, the silver in the cellar, and Nickle herself outside of the fight. `exit` is the room's exit
// behind her.
void DressDroneRoom(host::Object& exit);

}  // namespace content
