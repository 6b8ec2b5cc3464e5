#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev {

// Paints a struck figure white, and back. It may be cut from several sheets, of which one is known.
void Flash(const Sprite& sheet, bool on);

}  // namespace redev
