#pragma once

#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace content {

// Makes those effects in `needs` that appear at the hero, for example the flash of a portal or the ice around
// him. They are templates far below the stage, which makes copies of them. In the last stage, also builds the
// ending screen.
void BuildNeededEffects(const pellorin::StageNeeds& needs);

// Places an area with wind or hot sand. `path` is "Parent/Name". The name decides the weather, for example
// "HotSand". When the stage starts, `DesertMechanicGenerator` finds the areas below "Parent".
host::Object& PlaceWeatherArea(host::Scene& stage, std::string_view path, const host::Area& area);

}  // namespace content
