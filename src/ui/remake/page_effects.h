#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/input_state.h"
#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"

// Effects of the pages: an icon that flies to its slot, and hand-drawn animations.
namespace pellorin {

// An icon that flies. Each page has only one: a new flight ends the previous one.
class FlyingItemEffect {
public:
    // Creates the icon as a copy of `original` and a child of `root`.
    FlyingItemEffect(Object& root, const Object& original);

    void Fly(Vec2 from, Rect& target, const Picture* icon);
    // Updates the flight. Call this in each frame. Returns true once for each flight, when the icon arrives.
    bool IsArrived();

private:
    Ref<Rect> _flyingItem;
    Ref<Rect> _flyingTo;  // null while no icon flies
    Vec2 _vel;
};

// Shows drawn images one after the other. The last one stays visible, unless HideCompleted is set.
class SeqAnimator {
public:
    bool HideCompleted = false;

    SeqAnimator() = default;
    // The images in `frames` are copied, because the same image may appear several times. The originals are
    // hidden.
    explicit SeqAnimator(std::span<Object* const> frames);

    void Play();
    void Update();  // called in each frame
    void Hide();

private:
    std::vector<Ref<Object>> _array;
    size_t _index = 0;   // index of the next image
    float _counter = 0;  // seconds until the next image
};

}  // namespace pellorin
