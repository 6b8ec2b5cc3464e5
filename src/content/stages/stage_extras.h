#pragma once

#include "host/scene/scene.h"

namespace content {

// Adds sprites and clips to the extras of a stage's story. These are people and things that only come, go or
// tremble when the stage's script says so. People who do more have their own functions in stage_actors.cpp.
void DressExtras(host::Scene& stage);

}  // namespace content
