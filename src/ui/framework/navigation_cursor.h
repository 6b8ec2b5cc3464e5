#pragma once

#include "framework/containers.h"
#include "host/ui/canvas.h"

namespace redev::quastel {

// The frame around the highlighted cell of the current grid. There is only one. The grid passes the rectangle
// of the cell. The frame gets the size of this rectangle at once, and then moves to its position. The code
// that updates the menus also updates the frame.
class UINavigatorCursor {
public:
    Ref<Rect> Cursor;  // the frame that is currently used; a page can have its own
    Ref<Rect> target;
    Ref<Rect> CursorDefault;

    static UINavigatorCursor& Instance();

    // Puts the cursor around `rect`. The padding makes the cursor larger than the rectangle, by half of it on
    // each side. Throws if `rect` is null.
    void SizeSync2(Rect* rect, int paddingX, int paddingY);
    void SizeSync(Rect* rect) { SizeSync2(rect, kPadding, kPadding); }
    void SizeSync(Rect* rect, float paddingX, float paddingY);
    static void SyncSize(const Rect& rect, float paddingX, float paddingY, Rect& transform);
    void Update();

    static void Hide();  // moves the cursor far outside of the screen
    static void Replace(Rect& cursor);
    static void Detach(const Rect* cursor);
    static void Clear();  // call this when the scene that contains the cursors has ended

private:
    static constexpr int kPadding = 12;

    Ref<Rect> _cursorLast;
    HashSet2<Ref<Rect>> _transparent;  // cursors that already let clicks pass to the cells behind them
};

// A frame that belongs to one menu. Take makes it the current cursor, and Return restores the previous one.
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
