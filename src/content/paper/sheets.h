#pragma once

#include "content/paper/region.h"

namespace content {

// Builds the region's background layers one behind the other, with everything that moves on them, the mist
// and the weather. The layers follow the camera. With the camera at `place` they are exactly as they were
// drawn, and the large image on the middle layer is in view. Only the roof in the foreground is placed by
// `start`, the middle of the stage's first view, so that it hides nothing there.
void HangSheets(const Region& region, host::Vec2 place, float start, std::string_view story = {});

}  // namespace content
