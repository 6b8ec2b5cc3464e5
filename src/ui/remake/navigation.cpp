/*
 * Moves one frame over the rectangles of a navigator and turns keys, hovers and clicks into a
 * choice. `Enter` shows the frame at the rectangle that `_index` names, `Update` and `Hover`
 * change `_index`, and `Confirm` acts on a choice. `_index` survives `Exit`, so the next visit
 * starts at the same place. A derived state supplies the frame, the effect of a choice and the way
 * back.
 */
#include "ui/remake/navigation.h"

#include <algorithm>

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/page_frame.h"

namespace pellorin {

bool IsLeavingKeyDown(const UserInput& input) {
    const UserInputKey* leaving[] = {&input.Deny, &input.Left, &input.Down, &input.Up, &input.Right};
    return std::ranges::any_of(leaving, &UserInputKey::IsDown);
}

void UiNavigator::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    Toggle(HoverFrame().Get(), true);
    // There may be fewer rectangles than on the last visit, or none. Then the frame is shown but
    // not moved.
    if (const Ref<Rect> last = GetOrDefault(Rects, _index)) {
        MoveOnto(*HoverFrame(), *last);
    }
}

void UiNavigator::Exit() {
    Toggle(HoverFrame().Get(), false);
}

void UiNavigator::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (const int index = IndexOf(Rects, rect); index >= 0) {
        Confirm(engine, index);
    }
}

void UiNavigator::Hover(Rect& rect, pellorin::MainEngine& engine) {
    if (!engine.IsOtherState(rect, *this)) {
        _index = IndexOf(Rects, rect);
        MoveOnto(*HoverFrame(), rect);
    }
}

void UiNavigator::Update(float, pellorin::MainEngine& engine) {
    // This comes first, so that a key that leads away from here doesn't also move the frame.
    if (IsExitingUpdate(engine)) {
        return;
    }
    if (engine.Input->Deny.IsDown()) {
        const std::shared_ptr<UserInputState> back = Back();
        engine.SetNextInputState(back ? back : engine.HeroControlState);
    } else if (engine.Input->Confirm.IsDown()) {
        Confirm(engine, _index);
    } else if (!Rects.empty() && GridNavigateWithOutHover(Width(), Rects, _index, engine)) {
        MoveOnto(*HoverFrame(), *Rects[_index]);
    }
}

void LabelStateBase::Confirm(pellorin::MainEngine& engine, int index) {
    Confirm(index);
    engine.SetNextInputState(Back());
}

bool LabelStateBase::IsExitingUpdate(pellorin::MainEngine& engine) {
    const bool leaves = engine.Input->Right.IsDown();
    if (leaves) {
        engine.SetNextInputState(Back());
    }
    return leaves;
}

}  // namespace pellorin
