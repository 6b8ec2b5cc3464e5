#pragma once

#include "content/maps/stage_maps.h"

namespace content {

// Makes the scene of each stage from its plan here and its description in the scene table: what the
// description binds by name gets its object, of the kind that it needs.
void RegisterStages();

// All of them, in the order of the scene table.
const StagePlans& AllStages();

}  // namespace content
