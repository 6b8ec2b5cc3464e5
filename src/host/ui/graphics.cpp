#include "host/ui/graphics.h"

#include "host/drawing/paint.h"
#include "host/scene/object.h"

namespace host {
namespace {

constexpr float kQuarterTurn = kPi / 2;

// Draws a part of a picture in the shape of a piece of pie, clockwise from the top.
void PaintPie(const Picture* picture, const Mat& map, const Area& area, const Color& tint, float share,
              bool back) {
    static std::vector<PaintCorner> corners;
    corners.clear();
    auto corner = [&](float turn) {
        // The outer corners of the piece are on the edge of the picture, not on a circle, so that a full pie
        // shows the whole picture.
        Vec2 way{std::sin(turn) * (back ? -1.0f : 1.0f), std::cos(turn)};
        Vec2 part = Vec2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
        return PaintCorner{area.min + area.Size() * part, tint, part};
    };
    float end = Clamp01(share) * 2 * kPi;
    for (float from = 0; from < end;) {
        float next = (std::floor(from / (kQuarterTurn / 2) + 0.001f) + 1) *
                     (kQuarterTurn / 2);  // so that no triangle extends across a corner of the square
        float to = std::min(end, next);
        corners.push_back({area.Center(), tint, {0.5f, 0.5f}});
        corners.push_back(corner(from));
        corners.push_back(corner(to));
        from = to;
    }
    DrawTriangles(picture, map, corners);
}

// Draws a picture as a frame: the corners keep their size, the edges are stretched in one direction, and the
// middle in both. All parts are one mesh, so that there are no gaps when it is rotated.
void PaintFramed(const Picture& picture, const Mat& map, const Area& area, const Color& tint, float border) {
    Vec2 size = area.Size(), whole = picture.Size();
    float edge = std::min({border, size.x / 2, size.y / 2});
    const Vec2 places[] = {area.min, area.min + Vec2{edge, edge}, area.max - Vec2{edge, edge}, area.max};
    const Vec2 parts[] = {
        {0, 0}, {border / whole.x, border / whole.y}, {1 - border / whole.x, 1 - border / whole.y}, {1, 1}};
    static std::vector<PaintCorner> corners;
    corners.clear();
    constexpr int kTriangles[6][2] = {{0, 0}, {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}};
    for (int cell = 0; cell < 9; ++cell) {
        for (auto [right, up] : kTriangles) {
            int column = cell % 3 + right, row = cell / 3 + up;
            corners.push_back({{places[column].x, places[row].y}, tint, {parts[column].x, parts[row].y}});
        }
    }
    DrawTriangles(&picture, map, corners);
}

}  // namespace

void Image::Fields(FieldList& fields) {
    Graphic::Fields(fields);
    fields.Add("Look", Look).Add("Method", Method).Add("Filled", Filled).Add("FromEnd", FromEnd);
    fields.Add("KeepAspect", KeepAspect).Add("White", White).Add("Border", Border);
}

void Image::SetNativeSize() {
    if (Rect* rect = Owner().Get<Rect>(); rect && Look) {
        rect->SetSize(Look->Size());
    }
}

void Image::Paint(const Mat& toScreen, const Area& whole, const Color& tint) {
    Area area = whole;
    if (KeepAspect && Look) {
        Vec2 room = area.Size(), size = Look->Size();
        area = Area::Around(area.Center(), size * std::min(room.x / size.x, room.y / size.y));
    }
    Area part{{0, 0}, {1, 1}};
    float filled = Clamp01(Filled);
    if (Method == Fill::Round && filled < 1) {
        PaintPie(Look, toScreen, area, tint, filled, FromEnd);
        return;
    }
    if (Method == Fill::Horizontal) {
        (FromEnd ? part.min.x : part.max.x) = FromEnd ? 1 - filled : filled;
    } else if (Method == Fill::Vertical) {
        (FromEnd ? part.min.y : part.max.y) = FromEnd ? 1 - filled : filled;
    }
    Area shown{area.min + area.Size() * part.min, area.min + area.Size() * part.max};
    if (shown.Size().x <= 0 || shown.Size().y <= 0) {
        return;
    }
    if (!Look) {
        DrawArea(toScreen, shown, tint);
    } else if (Border > 0 && shown == area && !White) {
        PaintFramed(*Look, toScreen, area, tint, Border);
    } else if (White) {
        DrawShape(*Look, toScreen, shown, tint, part);
    } else {
        DrawPicture(*Look, toScreen, shown, tint, part);
    }
}

void Text::Fields(FieldList& fields) {
    Graphic::Fields(fields);
    fields.Add("Words", Words).Add("Style", Style).Add("VisibleLetters", VisibleLetters);
}

const TextLayout& Text::Layout() const {
    const Rect* rect = Owner().Get<Rect>();
    _layout.Set(Words, Style, rect ? rect->Inner() : Area{});
    _layout.VisibleLetters = VisibleLetters;
    return _layout;
}

Vec2 Text::WantedSize(float width) const {
    _wanted.Set(Words, Style, {{0, 0}, {width, 0}});
    return _wanted.Size();
}

void Text::Paint(const Mat& toScreen, const Area&, const Color& tint) {
    DrawText(Layout(), toScreen, tint);
}

}  // namespace host
