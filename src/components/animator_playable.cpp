/*
 * Lets code play single clips on an animator, and keeps a set of the animators in use so that each
 * has one player at most.
 */
#include "components/animator_playable.h"

#include <stdexcept>
#include <unordered_set>

#include "framework/clips.h"
#include "host/scene/object.h"

namespace pellorin {
namespace {

std::unordered_set<Ref<Animator>> taken;  // all animators that have an AnimatorPlayable at present

Animator& Take(Animator& animator) {
    if (!taken.insert(animator).second) {
        throw std::out_of_range(animator.Owner().Name() + " 已經有了");  // untranslated
    }
    return animator;
}

}  // namespace

// Take runs before the graph is built, so a second player throws while the animator and the first
// player's entry are still untouched.
AnimatorPlayable::AnimatorPlayable(Animator& animator) : _animator(Take(animator)), _graph(animator) {
    animator.Plan = nullptr;
    animator.Rebind();
}

AnimatorPlayable::~AnimatorPlayable() {
    taken.erase(_animator);
}

ClipPlayer AnimatorPlayable::Replace(const Clip* clip) {
    return redev::Replace(_graph, clip, 0);
}

}  // namespace pellorin
