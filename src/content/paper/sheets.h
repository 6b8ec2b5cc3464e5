#pragma once

#include "content/paper/region.h"

namespace content {

// The region's sheets of paper, one behind the other, with what lives in them, its mist and its weather. They
// follow the camera. At the place the middle sheet's big thing is in view, and the sheets stand as they were
// drawn. The roof in front hangs so at `start`, the middle of a stage's first picture, and hides nothing
// there.
void HangSheets(const Region& region, host::Vec2 place, float start, std::string_view story = {});

}  // namespace content
