#pragma once

#include <span>

#include "host/base/math.h"

// Functions that draw on the screen. Call them in functions that draw a part of each frame (see AddDrawing).
// If no frame is being drawn, they do nothing. `map` is the transform from the caller's units to the 1280 x
// 720 points of the screen. The z coordinate is ignored.
namespace host {

class Picture;
class TextLayout;

// Draws the picture, or a part of it, so that it fills `where`. For `part`, (0, 0) is the lower left corner
// of the picture and (1, 1) the upper right one.
void DrawPicture(const Picture& picture, const Mat& map, const Area& where, const Color& tint = {},
                 const Area& part = {{0, 0}, {1, 1}});
// Draws the shape of the picture in a single colour, for example as a white flash.
void DrawShape(const Picture& picture, const Mat& map, const Area& where, const Color& color = {},
               const Area& part = {{0, 0}, {1, 1}});
void DrawArea(const Mat& map, const Area& where, const Color& color);
void DrawLine(const Mat& map, Vec2 from, Vec2 to, float width, const Color& color);
void DrawText(const TextLayout& text, const Mat& map, const Color& tint = {});

// A corner of a triangle. DrawTriangles takes three corners for each triangle. `Part` is the position in the
// picture, as for DrawPicture.
struct PaintCorner {
    Vec2 Place;
    Color Tint;
    Vec2 Part;
};
void DrawTriangles(const Picture* picture, const Mat& map, std::span<const PaintCorner> corners);

// Many copies of one picture. Each is drawn around the picture's pivot. All arrays that aren't empty must
// have the same length. Without `Turns` the copies aren't turned, without `Sizes` their size is 1, without
// `Tints` they are white, and without `Orders` they are drawn in the order of the arrays.
struct PaintMany {
    std::span<const Vec2> Places;
    std::span<const float> Turns;  // in degrees
    std::span<const float> Sizes;
    std::span<const Color> Tints;
    std::span<const int> Orders;  // copies with lower numbers are drawn first
};
void DrawMany(const Picture& picture, const Mat& map, const PaintMany& many);

// While this object exists, things are only drawn inside this area of the screen. If there are several such
// objects, only the area that all of them share is used.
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
