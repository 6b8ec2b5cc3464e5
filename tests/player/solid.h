#pragma once

#include "host/drawing/picture.h"

namespace player {

// Whether a picture shows something there; from its lower left corner to the upper right one, from 0 to 1.
bool IsSolid(const host::Picture& picture, host::Vec2 place);

}  // namespace player
