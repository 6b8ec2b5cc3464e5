/*
 * Draws a glow by painting one image several times on top of itself if the intensity is above 1.
 */
#include "host/drawing/light.h"

#include "host/drawing/paint.h"
#include "host/drawing/picture.h"
#include "host/scene/object.h"

namespace host {

Light::Light() {
    Order = -1;
}

void Light::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Intensity", Intensity).Add("Range", Range);
}

Area Light::Bounds() const {
    // The area is empty without intensity or with a negative range.
    float width = Intensity > 0 ? std::max(0.0f, Range) * 2 : 0;
    return Area::Around(Owner().Position().XY(), {width, width});
}

void Light::Draw(const Mat& toScreen) {
    if (const Picture* glow = FindPicture("fx/glow")) {
        Color tint = Tint.WithAlpha(Tint.a * Clamp01(Intensity));
        // With Intensity 2.5 this draws three times, with Tint.a multiplied by 1, 1 and 0.5.
        for (float left = Intensity; left > 0 && tint.a > 0; left -= 1, tint.a = Tint.a * Clamp01(left)) {
            DrawPicture(*glow, toScreen, Bounds(), tint);
        }
    }
}

}  // namespace host
