/*
 * Draws pictures and texts that hang on a scene object. Both classes multiply the owner's world
 * matrix by the matrix passed to the draw call, and their bounds use the world matrix alone, so
 * bounds are in world units.
 */
#include "host/drawing/sprite.h"

#include "host/drawing/camera.h"
#include "host/drawing/paint.h"
#include "host/scene/object.h"

namespace host {
namespace {

// Adds up the absolute parts of both axes, so the upright box encloses a rotated or mirrored area:
// half sizes of 1 x 1 turned by 45 degrees reach about 1.41 each way.
Area Covered(const Mat& map, const Area& own) {
    Vec2 half = own.Size() * 0.5f;
    Vec2 middle = map.Point(own.Center()).XY();
    Vec2 reach{std::abs(map.right.x) * half.x + std::abs(map.up.x) * half.y,
               std::abs(map.right.y) * half.x + std::abs(map.up.y) * half.y};
    return {middle - reach, middle + reach};
}

}  // namespace

void Sprite::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Image", Image).Add("FlipX", FlipX).Add("FlipY", FlipY).Add("White", White);
}

Mat Sprite::Placed(const Mat& toScreen) const {
    Mat map = toScreen * Owner().World();
    // Negating an axis leaves the position alone, so the picture flips around its pivot.
    map.right = FlipX ? -map.right : map.right;
    map.up = FlipY ? -map.up : map.up;
    return map;
}

Area Sprite::Bounds() const {
    return Image ? Covered(Placed({}), Image->WorldArea()) : Area{};
}
void Sprite::Draw(const Mat& toScreen) {
    (White ? DrawShape : DrawPicture)(*Image, Placed(toScreen), Image->WorldArea(), Tint, {{0, 0}, {1, 1}});
}
// Multiplying the alphas makes the shadow fade with the sprite.
void Sprite::DrawShadow(const Mat& toScreen, const Color& ink) {
    DrawPicture(*Image, Placed(toScreen), Image->WorldArea(), ink.WithAlpha(ink.a * Tint.a));
}

void Label::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Text", Text).Add("Style", Style).Add("Box", Box).Add("VisibleLetters", VisibleLetters);
}

// Updates the stored layout on each call, so changed fields take effect without a separate step.
const TextLayout& Label::Layout() const {
    _layout.Set(Text, Style, Area::Around({}, Box));
    _layout.VisibleLetters = VisibleLetters;
    return _layout;
}
Area Label::Bounds() const {
    Vec2 size = Layout().Size();
    Vec2 room{std::max(Box.x, size.x), std::max(Box.y, size.y)};
    // Without a box the text may lie on any side of the position, so the area is twice as large.
    return Covered(Owner().World(), Area::Around({}, room * (2 / kPointsPerUnit)));
}
void Label::Draw(const Mat& toScreen) {
    constexpr float kUnitsPerPoint = 1 / kPointsPerUnit;
    DrawText(Layout(), toScreen * Owner().World() * Mat::From({}, {}, {kUnitsPerPoint, kUnitsPerPoint, 1}),
             Tint);
}

}  // namespace host
