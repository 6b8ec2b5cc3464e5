#pragma once

#include "content/maps/stage_maps.h"

namespace content {

// Registers a scene for each stage. It is built from the stage's plan in `content/maps` and the stage's
// description in the scene table. Each name in the description gets an object of the right kind.
void RegisterStages();

// Returns the plans of all stages, region by region, in the order in which players reach the regions.
const StagePlans& AllStages();

}  // namespace content
