#pragma once

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

// Plays any clip on an animator, which then no longer follows its AnimatorPlan. Pages and their queues use it
// to control their figures. An animator can have only one AnimatorPlayable; the code that creates it owns it.
class AnimatorPlayable {
public:
    // Throws if the animator already has an AnimatorPlayable.
    explicit AnimatorPlayable(Animator& animator);
    ~AnimatorPlayable();
    AnimatorPlayable(const AnimatorPlayable&) = delete;
    AnimatorPlayable& operator=(const AnimatorPlayable&) = delete;

    // Plays the clip from its beginning, instead of the last one. If `clip` is null, nothing plays, and the
    // returned player is invalid.
    ClipPlayer Replace(const Clip* clip);

private:
    Ref<Animator> _animator;
    ClipGraph _graph;
};

}  // namespace pellorin
