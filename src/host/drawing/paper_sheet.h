#pragma once

#include "host/drawing/paint.h"

namespace host {

struct PaperShadow {
    float Drop = 0;  // distance between the layer and its shadow, in points
    Color Ink;
    bool operator==(const PaperShadow&) const = default;
};

// Draws a background layer and its shadow on the layer behind it. If the picture has a shadow, it can't be
// rotated or stretched.
void DrawSheet(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
               const PaperShadow& shadow = {});

}  // namespace host
