#pragma once

#include "host/drawing/paint.h"

namespace host {

struct PaperShadow {
    float Drop = 0;  // points
    Color Ink;
    bool operator==(const PaperShadow&) const = default;
};

// A picture of the paper theatre, together with its shadow on the paper behind. One with a shadow neither
// turns nor stretches.
void DrawSheet(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
               const PaperShadow& shadow = {});

}  // namespace host
