/*
 * Draws developer markers as scene objects that are reused instead of destroyed. GizmosPipi hands
 * out shared objects in a ring, so Init must have filled its lists before the first Draw.
 * GizmosList extends its own lists on demand and starts again at their beginning after each Begin.
 * Lines, frames and circles all end up as stretched and turned GizmosMark rectangles, which
 * GizmosMark::Draw paints.
 */
#include "components/game/gizmos.h"

#include <algorithm>
#include <cmath>

#include "framework/geometry.h"
#include "host/drawing/paint.h"
#include "host/scene/scene.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr float kFontSize = 12, kNodeSize = 0.06f;
constexpr float kEdgeWidth = 0.02f, kMaxOpacity = 0.25f;  // kMaxOpacity is for the area inside the edge
constexpr Color kNodeColor = Color::Hex(0x5FFFA2);
constexpr int kOrder = 100;  // in front of the whole stage

GizmosMark& CreateMark(Vec2 size, const Color& color) {
    auto& mark = CreateObject("GizmosPipiDot").Add<GizmosMark>();
    mark.Sorting = SortingLayer::UI;
    mark.Order = kOrder;
    mark.Tint = color;
    mark.Size = size;
    return mark;
}

Label& CreateTextMesh() {
    auto& label = CreateObject("GizmosPipiText").Add<Label>();
    label.Sorting = SortingLayer::UI;
    label.Order = kOrder;
    label.Style.Size = kFontSize;
    label.Style.Wrap = label.Style.Tags = false;
    label.Style.Outline = 1;
    return label;
}

template <class T>
T& KeepInAllScenes(T& mark) {
    KeepForever(mark.Owner());
    return mark;
}

template <class T>
void Park(const Ref<T>& mark) {
    if (mark) {
        mark->Owner().SetPosition(BattleArea::OuterSpace());
    }
}

}  // namespace

Area GizmosMark::Bounds() const {
    // Adds up what both turned sides contribute to each axis. A mark of size 4 by 1 that is turned
    // by 90 degrees gets 0 + 1 + 0.02 in x and 4 + 0 + 0.02 in y. The edge width also keeps the
    // box of a line, whose height is 0, from being empty.
    const Vec2 across = Owner().Right().XY() * Size.x, along = Owner().Up().XY() * Size.y;
    return Area::Around(Owner().Position().XY(), {std::abs(across.x) + std::abs(along.x) + kEdgeWidth,
                                                  std::abs(across.y) + std::abs(along.y) + kEdgeWidth});
}

void GizmosMark::Draw(const Mat& toScreen) {
    const Mat map = toScreen * Owner().World();
    const Area area = Area::Around({}, Size);
    // Only the inside is limited: a tint with alpha 1 is filled with 0.25, one with alpha 0.1
    // keeps 0.1. The edge below uses the full tint.
    DrawArea(map, area, Tint.WithAlpha(std::min(Tint.a, kMaxOpacity)));
    const Vec2 corners[] = {area.min, {area.max.x, area.min.y}, area.max, {area.min.x, area.max.y}};
    for (size_t i = 0; i < std::size(corners); ++i) {
        DrawLine(map, corners[i], corners[(i + 1) % std::size(corners)], kEdgeWidth, Tint);
    }
}

GizmosPipi& GizmosPipi::Instance() {
    static GizmosPipi instance;
    return instance;
}

void GizmosPipi::Init() {
    // All lists are filled together, so the first label stands for the rest: if it is gone,
    // everything is created anew.
    if (TextMesh.empty() || !TextMesh.front()) {
        TextMesh.clear();
        pathNode.clear();
        rectangles.clear();
        for (int i = 0; i < Size; ++i) {
            TextMesh.emplace_back(KeepInAllScenes(CreateTextMesh()));
            pathNode.emplace_back(KeepInAllScenes(CreateMark({kNodeSize, kNodeSize}, kNodeColor)));
        }
        for (int i = 0; i < kRectangles; ++i) {
            // Clear doesn't touch the rectangles, so they are parked as soon as they exist.
            Park(rectangles.emplace_back(KeepInAllScenes(CreateMark({1, 1}, {}))));
        }
    }
    // Clear returns at once while this flag is true. It must be reset first, or new labels and
    // squares would stay where they were created.
    _parked = false;
    Clear();
}

void GizmosPipi::Clear() {
    if (_parked) {
        return;
    }
    for (size_t i = 0; i < TextMesh.size(); ++i) {
        Park(TextMesh[i]);
        Park(pathNode[i]);
    }
    _parked = true;
}

void GizmosPipi::Next() {
    // Both lists share one index, so a text also uses up a square's turn. With 20 entries, 19 is
    // followed by 0, and a 21st draw in the same frame moves the oldest marker. The list must not
    // be empty here.
    index = (index + 1) % TextMesh.size();
    _parked = false;
}

void GizmosPipi::Draw(Vec2 position) {
    Next();
    pathNode[index]->Owner().SetPosition(position);
}

void GizmosPipi::Draw(std::string_view text, Vec2 position) {
    Next();
    TextMesh[index]->Owner().SetPosition(position);
    TextMesh[index]->Text = text;
}

void GizmosPipi::DrawIf(Ref<GizmosMark>& rdr, bool drawing, Vec2 position, Vec2 size, const Color& color) {
    if (!rdr) {
        if (!drawing) {
            return;
        }
        rdr = CreateMark(size, color);
    }
    rdr->Owner().SetPosition(drawing ? position : BattleArea::OuterSpace());
    // The tint is left alone, so a caller whose colour changes must set it itself, as NextMark
    // does.
    rdr->Size = size;
}

void GizmosPipi::DrawText(Ref<Label>& textMesh, std::string_view text, Vec2 position, bool onOff) {
    if (!textMesh) {
        textMesh = CreateTextMesh();
    }
    // Unlike DrawIf, this hides a label by emptying its text, and creates the label even if it is
    // hidden at first.
    textMesh->Text = onOff ? text : "";
    textMesh->Owner().SetPosition(position);
}

void GizmosList::Begin() {
    // Only the markers that were used since the last Begin must be moved out of sight. All others are already
    // there.
    for (size_t i = 0; i < _nextMark; ++i) {
        Park(_marks[i]);
    }
    for (size_t i = 0; i < _nextLabel; ++i) {
        Park(_labels[i]);
    }
    _nextMark = _nextLabel = 0;
}

void GizmosList::Draw(Vec2 position) {
    Draw(position, {kNodeSize, kNodeSize}, kNodeColor);
}

void GizmosList::Draw(Vec2 position, Vec2 size, const Color& color) {
    // The reused mark may have been a slanted line in the last frame, so its angle must be reset.
    NextMark(position, size, color).Owner().SetAngles({});
}

GizmosMark& GizmosList::NextMark(Vec2 position, Vec2 size, const Color& color) {
    if (_nextMark == _marks.size()) {
        _marks.emplace_back();
    }
    Ref<GizmosMark>& mark = _marks[_nextMark++];
    // DrawIf also fills a slot that is still null, such as the one just added.
    GizmosPipi::DrawIf(mark, true, position, size, color);
    mark->Tint = color;
    return *mark;
}

// A line is a marker of height 0, of which only the edge is visible.
void GizmosList::DrawLine(Vec2 from, Vec2 to, const Color& color) {
    const Vec2 way = to - from;
    // A line from (0, 0) to (3, 4) becomes a mark at (1.5, 2) with the length 5, turned by about
    // 53 degrees.
    NextMark((from + to) / 2, {way.Length(), 0}, color).Owner().SetAngles({0, 0, Degree(way)});
}

void GizmosList::DrawFrame(const Area& area, const Color& color) {
    const Vec2 corners[] = {area.min, {area.max.x, area.min.y}, area.max, {area.min.x, area.max.y}};
    for (size_t i = 0; i < std::size(corners); ++i) {
        DrawLine(corners[i], corners[(i + 1) % std::size(corners)], color);
    }
}

void GizmosList::DrawCircle(Vec2 center, float radius, const Color& color) {
    constexpr int kSides = 16;
    Vec2 last = center + Vec2{radius, 0};
    for (int i = 1; i <= kSides; ++i) {
        // Each step turns the radius by another 22.5 degrees. Step 16 reaches 360 degrees and so
        // closes the circle.
        const Vec2 next = center + Rotate({radius, 0}, 360.0f * static_cast<float>(i) / kSides);
        DrawLine(last, next, color);
        last = next;
    }
}

void GizmosList::Draw(std::string_view text, Vec2 position) {
    if (_nextLabel == _labels.size()) {
        _labels.emplace_back();
    }
    GizmosPipi::DrawText(_labels[_nextLabel++], text, position, true);
}

}  // namespace pellorin
