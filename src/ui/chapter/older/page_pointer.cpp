/*
 * Turns clicks on a part of a page into calls of `Click` and `DoubleClick`, with a countdown in
 * unscaled time.
 */
#include "ui/chapter/older/page_pointer.h"

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

constexpr float DoubleClickThreshold = 0.5f;

}  // namespace

void PagePointer::Hover() const {
    if (!HasEffect || HasEffect()) {
        MainEngine::Instance()->Ui->Hover(Owner().Get<Rect>());
    }
}

void PagePointer::OnPointerClick(const PointerEvent&) {
    if (HasEffect && !HasEffect()) {
        return;
    }
    Hover();
    const bool isSecond = _counter > 0;
    // A pair resets the countdown, so a third quick click counts as a first one again.
    _counter = isSecond ? 0 : DoubleClickThreshold;
    Click();
    if (isSecond && DoubleClick) {
        DoubleClick();
    }
}

void PagePointer::Update(float) {
    _counter -= Time().UnscaledDelta;
}

}  // namespace pellorin
