#pragma once

#include "host/scene/object.h"

namespace content {

// Adds what the last stage's fight needs besides the map and the boss's attacks: Putrid and the turrets with
// their poses, platforms, the display of their health, the clock in the arena, and the item page that Putrid
// tears.
void DressLastStage(host::Object& putrid);

}  // namespace content
