#pragma once

#include "host/scene/object.h"

namespace content {

// What moves and breaks in the drone boss's room: her floors, the switches of her barrier, the silver in the
// cellar, and who she is when she isn't fighting. The exit is the one behind her.
void DressDroneRoom(host::Object& exit);

}  // namespace content
