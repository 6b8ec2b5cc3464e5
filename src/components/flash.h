#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev {

// Makes all sprites of a figure white after a hit, except for very large ones, or normal again. `sheet` is
// any of these sprites.
void Flash(const Sprite& sheet, bool on);

}  // namespace redev
