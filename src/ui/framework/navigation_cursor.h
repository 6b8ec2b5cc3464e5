#pragma once

#include "framework/containers.h"
#include "host/ui/canvas.h"

namespace redev::quastel {

// The one frame that shows which cell of the current grid is highlighted. A grid names the cell's rectangle;
// the cursor takes its size at once and glides to its place. The code that runs the menus updates it once a
// frame.
class UINavigatorCursor {
public:
    Ref<Rect> Cursor;  // the frame in use; a page may have its own
    Ref<Rect> target;
    Ref<Rect> CursorDefault;

    static UINavigatorCursor& Instance();

    // Puts the cursor around the rectangle, larger by the padding (half of it on each side). Throws if `rect`
    // is null.
    void SizeSync2(Rect* rect, int paddingX, int paddingY);
    void SizeSync(Rect* rect) { SizeSync2(rect, kPadding, kPadding); }
    void SizeSync(Rect* rect, float paddingX, float paddingY);
    static void SyncSize(const Rect& rect, float paddingX, float paddingY, Rect& transform);
    void Update();

    static void Hide();  // moves the cursor far away
    static void Replace(Rect& cursor);
    static void Detach(const Rect* cursor);
    static void Clear();  // call it when the scene of the cursors has ended

private:
    static constexpr int kPadding = 12;

    Ref<Rect> _cursorLast;
    HashSet2<Ref<Rect>> _transparent;  // cursors that already let clicks through to the cells below
};

// A menu's own frame. It is the cursor in use from Take to Return, which brings the previous one back.
class OwnCursor {
public:
    OwnCursor() = default;
    explicit OwnCursor(Rect& frame) : _frame(frame) {}
    void Take();
    void Return();

private:
    Ref<Rect> _frame, _before;
};

}  // namespace redev::quastel
