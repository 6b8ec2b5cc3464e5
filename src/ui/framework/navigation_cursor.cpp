/*
 * Keeps one shared frame around the highlighted cell. SizeSync stores the target and sets the
 * frame's size, and repeated calls of Update then bring the frame to it. A menu can use its own
 * frame in two ways: Replace and Detach switch the frames' objects on and off, while OwnCursor
 * moves the unused frame far away and remembers it. Both ways change the same Cursor field.
 */
#include "ui/framework/navigation_cursor.h"

#include <stdexcept>

#include "host/scene/scene.h"

namespace redev::quastel {
namespace {

constexpr Vec3 kHidden{10000, 10000, 0};
// The place for the default frame while another frame is used.
constexpr Vec3 kOuterSpace{-342525, -342525, -342525};
constexpr float kDistanceLeft = 0.2f;  // fraction of the distance that remains after each update

}  // namespace

UINavigatorCursor& UINavigatorCursor::Instance() {
    // The instance is never deleted, so it still exists while other static objects are destroyed
    // at exit.
    static UINavigatorCursor& instance = *new UINavigatorCursor;
    return instance;
}

void UINavigatorCursor::SizeSync2(Rect* rect, int paddingX, int paddingY) {
    if (!rect) {
        throw std::invalid_argument("rectTransform");
    }
    // The target is stored even if there is no frame yet, so that Update can move one there later.
    target = rect;
    if (Cursor) {
        SyncSize(*rect, static_cast<float>(paddingX), static_cast<float>(paddingY), *Cursor);
    }
}

void UINavigatorCursor::SizeSync(Rect* rect, float paddingX, float paddingY) {
    // Cuts off fractions: a padding of 12.7 becomes 12.
    SizeSync2(rect, static_cast<int>(paddingX), static_cast<int>(paddingY));
}

void UINavigatorCursor::SyncSize(const Rect& rect, float paddingX, float paddingY, Rect& transform) {
    transform.SetSize(rect.Size() + Vec2{paddingX, paddingY});
    // Update puts the frame at the target's position. With a different pivot, the frame would be
    // shifted against the cell.
    transform.SetPivot(rect.Pivot());
}

void UINavigatorCursor::Update() {
    // Returns to the default frame when no other is set, for example after Detach.
    if (!Cursor) {
        Cursor = CursorDefault;
    } else if (CursorDefault && Cursor != CursorDefault) {
        CursorDefault->Owner().SetLocalPosition(kOuterSpace);
    }
    if (!Cursor || !target) {
        return;
    }
    Object& cursor = Cursor->Owner();
    Vec3 goal = target->Owner().Position();
    // Starting 100 units away, the frame is 20, then 4, then 0.8 units away. The speed depends on
    // the number of updates, not on the time between them.
    cursor.SetPosition(goal + (cursor.Position() - goal) * kDistanceLeft);
    // The set is only searched when the frame has changed, and each frame in it is prepared once.
    if (Cursor != _cursorLast && _transparent.Add(Cursor)) {
        auto& group = cursor.GetOrAdd<CanvasGroup>();
        group.Interactable = false;
        group.BlocksPointer = false;
    }
    _cursorLast = Cursor;
}

void UINavigatorCursor::Hide() {
    UINavigatorCursor& self = Instance();
    // Without this, the next Update would pull the frame back to the cell.
    self.target = nullptr;
    for (Ref<Rect>* cursor : {&self.Cursor, &self.CursorDefault}) {
        if (*cursor) {
            (*cursor)->Owner().SetLocalPosition(kHidden);
        }
    }
}

void UINavigatorCursor::Replace(Rect& cursor) {
    UINavigatorCursor& self = Instance();
    if (self.Cursor) {
        self.Cursor->Owner().SetActive(false);
    }
    self.Cursor = cursor;
    // Comes after the deactivation above, so a frame that replaces itself ends up active.
    cursor.Owner().SetActive(true);
}

void UINavigatorCursor::Detach(const Rect* cursor) {
    UINavigatorCursor& self = Instance();
    // Does nothing if another frame is in use by now, so a menu can't remove the frame of its
    // successor.
    if (cursor && self.Cursor.Get() == cursor) {
        self.Cursor->Owner().SetActive(false);
        self.Cursor = nullptr;
    }
}

void UINavigatorCursor::Clear() {
    Instance()._transparent.Clear();
}

const AtScenesEnd forgetCursors(UINavigatorCursor::Clear);

void OwnCursor::Take() {
    Ref<Rect>& inUse = UINavigatorCursor::Instance().Cursor;
    // A second Take must change nothing. Otherwise `_before` would become this frame itself, and
    // Return couldn't restore the previous one.
    if (inUse != _frame) {
        if (inUse) {
            inUse->Owner().SetLocalPosition(kOuterSpace);
        }
        _before = std::exchange(inUse, _frame);
    }
}

void OwnCursor::Return() {
    _frame->Owner().SetLocalPosition(kHidden);
    Ref<Rect>& inUse = UINavigatorCursor::Instance().Cursor;
    // If another frame has taken over since Take, it stays. If `_before` is null, the next Update
    // chooses the default frame.
    if (inUse == _frame) {
        inUse = _before;
    }
}

}  // namespace redev::quastel
