#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

// Markers that show invisible things to developers: texts and plain rectangles in the world. An unused marker
// is neither destroyed nor switched off, but moved far away from the stage.
namespace pellorin {

class GizmosMark : public Renderer {
public:
    Vec2 Size;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// Shows markers in two ways. `DrawIf` and `DrawText` use a marker that the caller keeps, and that stays
// visible until the caller hides it. `Draw` uses shared markers, which exist in all scenes and are hidden
// again in the next frame of a battle. Only tests call `Draw`.
class GizmosPipi {
public:
    static constexpr int Size = 20;  // number of shared labels, and of shared squares

    static GizmosPipi& Instance();

    void Init();   // call it at the start of each battle
    void Clear();  // hides the common markers; call it in each frame of a battle

    void Draw(Vec2 position);
    void Draw(std::string_view text, Vec2 position);

    // Shows the marker if `drawing` is true, and hides it otherwise. The marker is created when it is first
    // shown, and keeps the colour of that call.
    static void DrawIf(Ref<GizmosMark>& rdr, bool drawing, Vec2 position, Vec2 size, const Color& color);
    static void DrawText(Ref<Label>& textMesh, std::string_view text, Vec2 position, bool onOff);

private:
    static constexpr int kRectangles = 200;

    void Next();

    std::vector<Ref<Label>> TextMesh;
    std::vector<Ref<GizmosMark>> pathNode, rectangles;
    size_t index = 0;
    bool _parked = false;  // true: all common markers are out of sight, so Clear has nothing to do
};

// Any number of markers, which must be drawn again in each frame. Begin hides all markers of the last frame.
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
