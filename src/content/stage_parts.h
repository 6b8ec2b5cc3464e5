#pragma once

#include "scene/stage_needs.h"

namespace content {

// Gives the objects of a stage that is being built what its description asks of them: actors that know their
// states, arenas, films, places where monsters appear. Parts of an object are made below it; what stands on
// its own is placed by the stage's plan.
void AddNeededParts(const pellorin::StageNeeds& needs);

}  // namespace content
