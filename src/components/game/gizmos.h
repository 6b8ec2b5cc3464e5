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

// Code that always shows the same thing keeps its own marker, and passes it to DrawIf or DrawText in each
// frame. For all else there are common markers, which are used in turn. They are visible for one frame of a
// battle, and survive scene changes.
class GizmosPipi {
public:
    static constexpr int Size = 20;  // number of common labels, and of common squares

    static GizmosPipi& Instance();

    void Init();   // call it at the start of each battle
    void Clear();  // parks all common markers; call it in each frame of a battle

    void Draw(Vec2 position);
    void Draw(std::string_view text, Vec2 position);

    // The first call that draws creates the marker, and sets its colour for good.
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

// Markers without a fixed number, which are drawn anew in each frame. Begin hides all that were drawn before.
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
