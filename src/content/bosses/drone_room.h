#pragma once

#include "host/scene/object.h"

namespace content {

// Builds all that moves and breaks in the drone boss's room: the floors, the switches of her barrier, the
// silver in the cellar, and the boss Nickle herself outside of the fight. `exit` is the one behind her.
void DressDroneRoom(host::Object& exit);

}  // namespace content
