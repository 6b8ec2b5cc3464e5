#pragma once

#include "framework/containers.h"
#include "host/ui/canvas.h"

namespace redev::quastel {

// The frame around the highlighted cell. All grids share it: the current grid passes the cell's rectangle to
// `SizeSync`. The frame gets the cell's size at once, and `Update` moves it there step by step.
class UINavigatorCursor {
public:
    Ref<Rect> Cursor;  // the frame that is currently used; a page can have its own
    Ref<Rect> target;
    Ref<Rect> CursorDefault;

    static UINavigatorCursor& Instance();

    // Puts the cursor around `rect`. On each side, the cursor extends beyond `rect` by half of the padding.
    // Throws if `rect` is null.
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
