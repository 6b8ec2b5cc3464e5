#pragma once

#include "host/scene/object.h"

namespace content {

// Builds the templates for the meat turret's spell card: the poison, and the platforms that float on it. They
// are siblings of `rig`. The poison fills the room from the turret to the opposite wall.
void BuildPoison(host::Object& rig);

}  // namespace content
