#pragma once

#include "host/drawing/renderer.h"

namespace host {

// A lamp's glow in the mist: a soft disc, as bright as its intensity and as wide as its range.
class Light : public Renderer {
public:
    float Intensity = 1;  // above 1 only the middle gets brighter
    float Range = 1;      // units from the middle to the edge

    Light();
    void Fields(FieldList& fields) override;
    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

}  // namespace host
