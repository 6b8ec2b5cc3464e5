#include "host/ui/graphics.h"

#include "host/drawing/paint.h"
#include "host/scene/object.h"

namespace host {
namespace {

constexpr float kQuarter = kPi / 2;

// The corners of a pie over the unit square, clockwise from the top; each with its place in the square.
void PaintPie(const Picture* picture, const Mat& map, const Area& area, const Color& tint, float share,
              bool back) {
    static std::vector<PaintCorner> corners;
    corners.clear();
    auto corner = [&](float turn) {
        // Follows the square's edge, not a circle.
        Vec2 way{std::sin(turn) * (back ? -1.0f : 1.0f), std::cos(turn)};
        Vec2 part = Vec2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
        return PaintCorner{area.min + area.Size() * part, tint, part};
    };
    float end = Clamp01(share) * 2 * kPi;
    for (float from = 0; from < end;) {
        float next =
            (std::floor(from / (kQuarter / 2) + 0.001f) + 1) * (kQuarter / 2);  // never across a corner
        float to = std::min(end, next);
        corners.push_back({area.Center(), tint, {0.5f, 0.5f}});
        corners.push_back(corner(from));
        corners.push_back(corner(to));
        from = to;
    }
    DrawTriangles(picture, map, corners);
}

}  // namespace

void Image::Fields(FieldList& fields) {
    Graphic::Fields(fields);
    fields.Add("Look", Look).Add("Method", Method).Add("Filled", Filled).Add("FromEnd", FromEnd);
    fields.Add("KeepAspect", KeepAspect).Add("White", White);
}

void Image::SetNativeSize() {
    if (Rect* rect = Owner().Get<Rect>(); rect && Look) {
        rect->SetSize(Look->Size());
    }
}

void Image::Paint(const Mat& toScreen, const Area& whole, float alpha) {
    Area area = whole;
    if (KeepAspect && Look) {
        Vec2 room = area.Size(), size = Look->Size();
        area = Area::Around(area.Center(), size * std::min(room.x / size.x, room.y / size.y));
    }
    Color tint = Tint.WithAlpha(Tint.a * alpha);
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
    if (shown.Size().x <= 0 || shown.Size().y <= 0 || tint.a <= 0) {
        return;
    }
    if (!Look) {
        DrawArea(toScreen, shown, tint);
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

void Text::Paint(const Mat& toScreen, const Area&, float alpha) {
    DrawText(Layout(), toScreen, Tint.WithAlpha(Tint.a * alpha));
}

}  // namespace host
