#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

// Marks for invisible things: words and plain rectangles in the world. They are never destroyed nor switched
// off, but parked far outside the field of play.
namespace pellorin {

class GizmosMark : public Renderer {
public:
    Vec2 Size;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// Code that shows something keeps its mark, and gives it to DrawIf or DrawText each time. Besides there are
// common marks, used in turn, which show for one frame of a battle and outlive the stages.
class GizmosPipi {
public:
    static constexpr int Size = 20;  // common labels, and as many squares

    static GizmosPipi& Instance();

    void Init();   // at the start of each battle
    void Clear();  // in each of its frames

    void Draw(Vec2 position);
    void Draw(std::string_view text, Vec2 position);

    // Makes the mark when it is first needed; it keeps that colour.
    static void DrawIf(Ref<GizmosMark>& rdr, bool drawing, Vec2 position, Vec2 size, const Color& color);
    static void DrawText(Ref<Label>& textMesh, std::string_view text, Vec2 position, bool onOff);

private:
    static constexpr int kRectangles = 200;

    void Next();

    std::vector<Ref<Label>> TextMesh;
    std::vector<Ref<GizmosMark>> pathNode, rectangles;
    size_t index = 0;
    bool _parked = false;  // all common ones
};

// Any number of marks that are placed anew in each frame. Those that have had no turn vanish with the next
// Begin.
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
