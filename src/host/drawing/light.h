#pragma once

#include "host/drawing/renderer.h"

namespace host {

// The light of a lamp in the mist. It is a soft disc. `Intensity` is how bright it is, `Range` is how large
// it is.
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
