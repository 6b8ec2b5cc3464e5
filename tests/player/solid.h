#pragma once

#include "host/drawing/picture.h"

namespace player {

// Whether the picture is opaque at that place, which is given from {0, 0}, its lower left corner, to {1, 1}.
bool IsSolid(const host::Picture& picture, host::Vec2 place);

}  // namespace player
