#pragma once

#include <functional>

#include "framework/names.h"
#include "host/scene/component.h"
#include "host/ui/pointer.h"

namespace pellorin {

// Lets a part of a chapter's page react to the pointer. When the pointer enters the part, the cursor's frame
// moves there. Each click calls Click, and a quick second click also calls DoubleClick.
class PagePointer : public Component, public PointerClickListener, public PointerHoverListener {
public:
    std::function<void()> Click, DoubleClick;
    std::function<bool()> HasEffect;  // returns false while the pointer has no effect; empty: it always has

    void OnPointerClick(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override { Hover(); }
    void Update(float dt) override;

private:
    void Hover() const;

    // Seconds in which another click counts as a double click. They also pass while the game is paused.
    float _counter = 0;
};

}  // namespace pellorin
