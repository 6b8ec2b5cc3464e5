#pragma once

#include <functional>

#include "framework/names.h"
#include "host/scene/component.h"
#include "host/ui/pointer.h"

namespace pellorin {

// An element of a chapter's page that reacts to the pointer. The pointer brings the hover frame; each click
// calls Click, and a second one soon after the first also calls DoubleClick.
class PagePointer : public Component, public PointerClickListener, public PointerHoverListener {
public:
    std::function<void()> Click, DoubleClick;
    std::function<bool()> Works;  // if empty, the element always reacts

    void OnPointerClick(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override { Hover(); }
    void Update(float dt) override;

private:
    void Hover() const;

    // Seconds in which another click counts as a double click, even while the game is paused.
    float _counter = 0;
};

}  // namespace pellorin
