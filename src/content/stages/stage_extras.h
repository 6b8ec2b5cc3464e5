#pragma once

#include "host/scene/scene.h"

namespace content {

// Gives sprites and clips to the extras of a stage's story: people and things that only come, go or tremble
// when the stage's script says so. People who do more have functions of their own in stage_actors.cpp.
void DressExtras(host::Scene& stage);

}  // namespace content
