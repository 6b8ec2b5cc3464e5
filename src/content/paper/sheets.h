#pragma once

#include "content/paper/region.h"

namespace content {

// Builds the background of the region: its layers, everything that moves on them, the mist and the weather.
// The layers move with the camera.
//
// - `place`: while the camera is here, the layers look exactly as in their images, and the large image of the
//   middle layer is in view.
// - `start`: the middle of the stage's first view. The roof in the foreground depends on it, because it must
//   not hide anything in this view.
// - `evening`: how late it is. 0 is as in the images, 1 is after sunset: everything is darker, and the sun is
//   lower.
void BuildBackground(const Region& region, host::Vec2 place, float start, std::string_view story = {},
                     float evening = 0);

}  // namespace content
