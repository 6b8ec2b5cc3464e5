#pragma once

#include <functional>

#include "framework/names.h"
#include "host/scene/component.h"
#include "host/ui/pointer.h"

namespace pellorin {

// A part of a chapter's page that reacts to the pointer. The hover frame comes to it; each click counts, and
// a second one soon after the first counts as a double click too.
class PagePointer : public Component, public PointerClickListener, public PointerHoverListener {
public:
    std::function<void()> Click, DoubleClick;
    std::function<bool()> Works;  // if empty, the part always reacts

    void OnPointerClick(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override { Hover(); }
    void Update(float dt) override;

private:
    void Hover() const;

    float _counter = 0;  // unscaled seconds in which another click makes a double click
};

}  // namespace pellorin
