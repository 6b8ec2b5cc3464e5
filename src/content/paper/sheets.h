#pragma once

#include "content/paper/region.h"

namespace content {

// Hangs the region's sheets of paper one behind the other, with everything that moves on them, the mist and
// the weather. The sheets follow the camera. With the camera at `place` they are exactly as they were drawn,
// and the middle sheet's large picture is in view. Only the roof in front is placed by `start`, the middle of
// the stage's first picture, so that it hides nothing there.
void HangSheets(const Region& region, host::Vec2 place, float start, std::string_view story = {});

}  // namespace content
