#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev {

// Makes all sprites of a figure white after a hit, or normal again. Very large sprites never become white.
// `sheet` is any sprite of the figure.
void Flash(const Sprite& sheet, bool on);

}  // namespace redev
