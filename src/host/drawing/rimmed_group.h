#pragma once

#include "host/drawing/renderer.h"

namespace host {

// A figure with a rim in one colour around its sprites, as around a sticker. Needs `PaperShadow`. Some
// sprites get no rim: those behind the figure, with an order below 0; effects, which have another sorting
// layer than `Default`; and sprites that are partly transparent.
class RimmedGroup : public SortingGroup {
public:
    float RimWidth = 0;  // in points at the usual zoom; 0 for no rim
    Color RimInk;
};

}  // namespace host
