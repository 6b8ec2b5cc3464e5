#pragma once

#include "host/drawing/paint.h"

namespace host {

struct PaperShadow {
    float Drop = 0;  // points
    Color Ink;
    bool operator==(const PaperShadow&) const = default;
};

// The picture with its shadow on the paper behind as one copy, which suits large sheets. The map neither turns nor
// stretches it.
void DrawRaised(const Picture& picture, const Mat& map, const Area& where, const PaperShadow& shadow);

}  // namespace host
