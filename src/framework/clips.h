#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Questions and orders for clips that code plays itself.
namespace redev {

// A player that isn't valid has ended too.
inline bool HasPlayedToEnd(const ClipPlayer& player) {
    return player.HasEnded();
}
inline bool IsPlaying(const ClipPlayer& player) {
    return player.IsPlaying();
}

// Puts a clip on a layer in place of what played there, which ends for good; no clip leaves the layer empty.
inline ClipPlayer Replace(ClipGraph& graph, const Clip* clip, int layer) {
    graph.End(graph.Current(layer));
    return graph.Play(layer, clip);
}

inline void RestTriggers(Animator& animator, std::span<const std::string> triggers) {
    for (const std::string& trigger : triggers) {
        animator.ResetTrigger(trigger);
    }
}

}  // namespace redev
