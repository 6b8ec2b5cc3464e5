#pragma once

#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {

// Makes the effects that a stage's description shows at the hero: the flash of a portal, the trail of a
// sweet, the ice that holds him. They are templates far below the stage, from which the stage copies them.
void BuildNeededEffects(const pellorin::StageNeeds& needs);

// An area in which wind blows or the sand is hot, as its name says. Its parent is the path's first object, by
// which the stage's description finds the area.
host::Object& PlaceWeatherArea(host::Scene& stage, std::string_view path, const host::Area& area);

}  // namespace content
