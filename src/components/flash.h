#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev {

// Turns all sprites of a figure white after a hit, or back to normal. `sheet` is any of these sprites.
void Flash(const Sprite& sheet, bool on);

}  // namespace redev
