#pragma once

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

// Plays any clip on an animator, in place of its plan: for pages and their queues, which direct their figures
// themselves. An animator has at most one; the code that makes it keeps it.
class AnimatorPlayable {
public:
    // Throws where the animator has one already.
    explicit AnimatorPlayable(Animator& animator);
    ~AnimatorPlayable();
    AnimatorPlayable(const AnimatorPlayable&) = delete;
    AnimatorPlayable& operator=(const AnimatorPlayable&) = delete;

    // Plays the clip from its beginning, and ends the last one for good. Without a clip nothing plays, and
    // the answer is an invalid player.
    ClipPlayer Replace(const Clip* clip);

private:
    Ref<Animator> _animator;
    ClipGraph _graph;
};

}  // namespace pellorin
