#pragma once

#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {

// Makes what a stage's description shows at the hero: the flash of a portal, the trail of a sweet, the ice
// that holds him. These templates lie far below the stage, to be copied from there.
void BuildNeededEffects(const pellorin::StageNeeds& needs);

// An area in which wind blows or the sand is hot, as its name says. It lies below its root, by which the
// stage's description finds it.
host::Object& PlaceWeatherArea(host::Scene& stage, std::string_view path, const host::Area& area);

}  // namespace content
