#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

// Markers that show developers what is invisible: texts and plain rectangles in the world. Unused markers
// aren't destroyed or switched off, but parked far outside the stage.
namespace pellorin {

class GizmosMark : public Renderer {
public:
    Vec2 Size;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// Code that shows something keeps its own marker, and passes it to DrawIf or DrawText each time. There are
// also common markers, used in turn, which are visible for one frame of a battle and survive scene changes.
class GizmosPipi {
public:
    static constexpr int Size = 20;  // number of common labels, and of squares

    static GizmosPipi& Instance();

    void Init();   // at the start of each battle
    void Clear();  // in each frame of a battle

    void Draw(Vec2 position);
    void Draw(std::string_view text, Vec2 position);

    // Creates the marker when it is first needed; its colour never changes.
    static void DrawIf(Ref<GizmosMark>& rdr, bool drawing, Vec2 position, Vec2 size, const Color& color);
    static void DrawText(Ref<Label>& textMesh, std::string_view text, Vec2 position, bool onOff);

private:
    static constexpr int kRectangles = 200;

    void Next();

    std::vector<Ref<Label>> TextMesh;
    std::vector<Ref<GizmosMark>> pathNode, rectangles;
    size_t index = 0;
    bool _parked = false;  // whether all common markers are parked
};

// Any number of markers that are placed again in each frame. Markers that weren't used since the last Begin
// disappear at the next one.
class GizmosList {
public:
    void Begin();
    void Draw(Vec2 position);  // a small square
    void Draw(Vec2 position, Vec2 size, const Color& color);
    void Draw(std::string_view text, Vec2 position);
    void DrawFrame(const Area& area, const Color& color);
    void DrawLine(Vec2 from, Vec2 to, const Color& color);
    void DrawCircle(Vec2 center, float radius, const Color& color);

private:
    GizmosMark& NextMark(Vec2 position, Vec2 size, const Color& color);

    std::vector<Ref<GizmosMark>> _marks;
    std::vector<Ref<Label>> _labels;
    size_t _nextMark = 0, _nextLabel = 0;
};

}  // namespace pellorin
