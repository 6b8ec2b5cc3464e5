#pragma once

#include "host/scene/object.h"

namespace content {

// Builds templates beside `rig` for the meat turret's spell card: the poison, and the platforms that float on
// it. The poison fills the room from the turret to the opposite wall.
void BuildPoison(host::Object& rig);

}  // namespace content
