#pragma once

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

// Plays any clip on an animator. As long as it exists, the animator ignores its AnimatorPlan. Pages and
// queues of clips use it to control their figures. An animator can have only one AnimatorPlayable; the code
// that creates it owns it.
class AnimatorPlayable {
public:
    // Throws if the animator already has an AnimatorPlayable.
    explicit AnimatorPlayable(Animator& animator);
    ~AnimatorPlayable();
    AnimatorPlayable(const AnimatorPlayable&) = delete;
    AnimatorPlayable& operator=(const AnimatorPlayable&) = delete;

    // Stops the last clip, and plays this one from its beginning. If `clip` is null, nothing plays, and the
    // returned player is invalid.
    ClipPlayer Replace(const Clip* clip);

private:
    Ref<Animator> _animator;
    ClipGraph _graph;
};

}  // namespace pellorin
