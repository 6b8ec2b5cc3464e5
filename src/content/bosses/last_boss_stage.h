#pragma once

#include "host/scene/object.h"

namespace content {

// Adds what the fight of the last stage needs in addition to the map and the boss's attacks: the poses of
// Putrid and of the turrets, platforms, the display of their health, the clock in the arena, and the page of
// items that Putrid tears.
void DressLastStage(host::Object& putrid);

}  // namespace content
