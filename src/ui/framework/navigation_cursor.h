#pragma once

#include "framework/containers.h"
#include "host/ui/canvas.h"

namespace redev::quastel {

// The one frame that shows which cell of the current grid is highlighted. A grid names the cell's rectangle;
// the cursor takes its size at once and glides to its place. The code that runs the menus updates it once a
// frame.
class UINavigatorCursor {
public:
    Ref<Rect> Cursor;  // the one in use; a page may bring its own
    Ref<Rect> target;
    Ref<Rect> CursorDefault;

    static UINavigatorCursor& Instance();

    // Around the rectangle, with so much room in all. Throws where there is none.
    void SizeSync2(Rect* rect, int paddingX, int paddingY);
    void SizeSync(Rect* rect) { SizeSync2(rect, kPadding, kPadding); }
    void SizeSync(Rect* rect, float paddingX, float paddingY);
    static void SyncSize(const Rect& rect, float paddingX, float paddingY, Rect& transform);
    void Update();

    static void Hide();  // far away
    static void Replace(Rect& cursor);
    static void Detach(const Rect* cursor);
    static void Clear();  // the scene of the cursors has gone

private:
    static constexpr int kPadding = 12;

    Ref<Rect> _cursorLast;
    HashSet2<Ref<Rect>> _transparent;  // they never take a click from the cells below them
};

// The frame that a menu brings along: the one in use from Take to Return, which gives the cursor the one from
// before again.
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
