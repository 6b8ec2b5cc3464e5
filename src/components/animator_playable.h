#pragma once

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

// Plays any clip on an animator, instead of its plan: for pages and their queues, which control their figures
// themselves. An animator can have only one; the code that creates it owns it.
class AnimatorPlayable {
public:
    // Throws if the animator already has one.
    explicit AnimatorPlayable(Animator& animator);
    ~AnimatorPlayable();
    AnimatorPlayable(const AnimatorPlayable&) = delete;
    AnimatorPlayable& operator=(const AnimatorPlayable&) = delete;

    // Plays the clip from its beginning, and removes the player of the last one. With null nothing plays, and
    // the returned player is invalid.
    ClipPlayer Replace(const Clip* clip);

private:
    Ref<Animator> _animator;
    ClipGraph _graph;
};

}  // namespace pellorin
