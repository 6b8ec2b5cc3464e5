#pragma once

#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {

// Makes the effects that the stage's description shows at the hero, for example the flash of a portal or the
// ice around him. They are templates far below the stage. The stage makes copies of them.
void BuildNeededEffects(const pellorin::StageNeeds& needs);

// Places an area with wind or hot sand. `path` is "Parent/Name". The name decides the weather, for example
// "HotSand". The stage's description finds the area by the parent.
host::Object& PlaceWeatherArea(host::Scene& stage, std::string_view path, const host::Area& area);

}  // namespace content
