#pragma once

#include "host/scene/object.h"

namespace content {

// Gives the last stage what its fight needs besides the map and the boss's attacks: Putrid and the turrets
// with their poses, platforms, the display of their health, the clock of the arena, the page that Putrid
// spoils.
void DressLastStage(host::Object& putrid);

}  // namespace content
