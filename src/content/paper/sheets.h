#pragma once

#include "content/paper/region.h"

namespace content {

// Builds the region's background: its layers one behind the other, everything that moves on them, the mist
// and the weather. The layers follow the camera. While the camera is at `place`, they look exactly as they
// were drawn, with the large image of the middle layer in view. Only the roof in the foreground depends on
// `start`, the middle of the stage's first view, because it must not hide anything there. `evening` darkens
// everything and lowers the sun: 0 leaves both as they were drawn, 1 is after sunset.
void HangSheets(const Region& region, host::Vec2 place, float start, std::string_view story = {},
                float evening = 0);

}  // namespace content
