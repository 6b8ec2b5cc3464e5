#pragma once

#include <span>

#include "host/base/math.h"

// Drawing on the screen, for functions that draw a part of each frame (see AddDrawing). `map` transforms from
// the caller's units to the screen's 1280 x 720 points; its z is ignored. Outside a frame nothing is drawn.
namespace host {

class Picture;
class TextLayout;

// Fills `where` with the picture, or with a part of it: (0, 0) is its lower left corner, (1, 1) the upper
// right.
void DrawPicture(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
                 const Area& part = {{0, 0}, {1, 1}});
// Draws the picture's shape in one colour, for example for a white flash.
void DrawShape(const Picture& picture, const Mat& map, const Area& where, const Color& color = {},
               const Area& part = {{0, 0}, {1, 1}});
void DrawArea(const Mat& map, const Area& where, const Color& color);
void DrawLine(const Mat& map, Vec2 from, Vec2 to, float width, const Color& color);
void DrawText(const TextLayout& text, const Mat& map, const Color& tint = {});

// A corner of a triangle; each three corners make one. `Part` is the position in the picture, as above.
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

// Limits all drawing to an area of the screen during its lifetime; a nested one limits it further.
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
