#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev {

// Paints a figure that was hit white, and back. The figure may consist of several sprites, of which `sheet`
// is one.
void Flash(const Sprite& sheet, bool on);

}  // namespace redev
