#pragma once

#include "host/scene/object.h"

namespace content {

// Gives the last stage what its fight needs besides the map and his attacks: Putrid and the turrets with
// their poses, platforms, the display of their health, the clock of the arena, the page that he spoils.
void DressLastStage(host::Object& putrid);

}  // namespace content
