#pragma once

#include "host/scene/object.h"

namespace content {

// Builds everything that moves or breaks in the room of the drone boss Nickle: the floors, the switches of
// her barrier, the silver in the cellar, and Nickle herself before and after the fight. `exit` is the exit
// behind her.
void DressDroneRoom(host::Object& exit);

}  // namespace content
