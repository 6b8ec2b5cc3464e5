#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/input_state.h"
#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"

// The effects of the remade pages: an icon that flies into its slot, and drawn frames.
namespace pellorin {

// The flying icon of a page. There is only one for each page: a new flight ends the one before.
class FlyingItemEffect {
public:
    // Copies the original below the root.
    FlyingItemEffect(Object& root, const Object& original);

    void Fly(Vec2 from, Rect& target, const Picture* icon);
    // Call it in each frame. True once for each flight, when the icon arrives.
    bool IsArrived();

private:
    Ref<Rect> _flyingItem;
    Ref<Rect> _flyingTo;  // null between flights
    Vec2 _vel;
};

// Shows drawn frames one after the other. Afterwards the last one stays, unless HideCompleted is set.
class SeqAnimator {
public:
    bool HideCompleted = false;

    SeqAnimator() = default;
    // `frames` may contain a frame several times. The originals are hidden.
    explicit SeqAnimator(std::span<Object* const> frames);

    void Play();
    void Update();  // each frame
    void Hide();

private:
    std::vector<Ref<Object>> _array;
    size_t _index = 0;   // of the frame that comes next
    float _counter = 0;  // seconds until that frame
};

}  // namespace pellorin
