#pragma once

#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {

// Gives the objects of a stage that is being built what its description asks of them: actors that know their
// states, arenas, films, places where monsters appear. Parts of an object are made below it; what stands on
// its own is placed by the stage's plan.
void AddNeededParts(const host::Scene& scene, const pellorin::StageNeeds& needs);

// Something that the plan has placed. The host's own search doesn't reach into a scene that is being built.
host::Object* FindPlaced(const host::Scene& scene, std::string_view path);

}  // namespace content
