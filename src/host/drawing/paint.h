#pragma once

#include <span>

#include "host/base/math.h"

// Drawing on the screen, for code that takes part in a frame (see AddDrawing). `map` leads from the units of
// what is drawn to the screen's 1280 x 720 points; its z is ignored. Outside a frame nothing is drawn.
namespace host {

class Picture;
class TextLayout;

// Fills `where` with the picture, or with a part of it: (0, 0) is its lower left corner, (1, 1) the upper
// right.
void DrawPicture(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
                 const Area& part = {{0, 0}, {1, 1}});
// The picture's shape in one colour, as for a white flash.
void DrawShape(const Picture& picture, const Mat& map, const Area& where, const Color& color = {},
               const Area& part = {{0, 0}, {1, 1}});
void DrawArea(const Mat& map, const Area& where, const Color& color);
void DrawLine(const Mat& map, Vec2 from, Vec2 to, float width, const Color& color);
void DrawText(const TextLayout& text, const Mat& map, const Color& tint = {});

// Free shapes: each three corners are a triangle. `Part` is the place in the picture, as above.
struct PaintCorner {
    Vec2 Place;
    Color Tint;
    Vec2 Part;
};
void DrawTriangles(const Picture* picture, const Mat& map, std::span<const PaintCorner> corners);

// Many copies of one picture around its pivot, from arrays of equal length. Empty arrays mean: not turned,
// size 1, white, in the order of the array.
struct PaintMany {
    std::span<const Vec2> Places;
    std::span<const float> Turns;  // degrees
    std::span<const float> Sizes;
    std::span<const Color> Tints;
    std::span<const int> Orders;  // lower ones are drawn first
};
void DrawMany(const Picture& picture, const Mat& map, const PaintMany& many);

// Limits all drawing to an area of the screen while it lives; one inside another limits further.
class PaintClip {
public:
    explicit PaintClip(const Area& points);
    ~PaintClip();
    PaintClip(const PaintClip&) = delete;
    PaintClip& operator=(const PaintClip&) = delete;

private:
    Area _outer;
    bool _hadOuter;
};

}  // namespace host
