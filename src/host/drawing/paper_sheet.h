#pragma once

#include "host/drawing/paint.h"

namespace host {

struct PaperShadow {
    float Drop = 0;  // points
    Color Ink;
    bool operator==(const PaperShadow&) const = default;
};

// Draws a background layer together with the shadow that it casts on the layer behind. A picture with a
// shadow can't be rotated or stretched.
void DrawSheet(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
               const PaperShadow& shadow = {});

}  // namespace host
