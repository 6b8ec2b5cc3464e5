#pragma once

#include "host/scene/object.h"

namespace content {

// The poison of the meat turret's card, and what floats on it, as templates beside `rig`. It fills the room
// before the turret up to the other wall.
void BuildPoison(host::Object& rig);

}  // namespace content
