#pragma once

#include "content/maps/stage_maps.h"

namespace content {

// Registers the scene of each stage. It is made from the stage's plan here and its description in the scene
// table: each name in the description gets an object of the kind that the description needs.
void RegisterStages();

// The plans of all stages, by regions, in the order in which players reach the regions.
const StagePlans& AllStages();

}  // namespace content
