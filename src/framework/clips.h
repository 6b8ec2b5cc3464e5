#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Functions for code that plays clips in a ClipGraph or sets the triggers of an Animator.
namespace redev {

// Also returns true if the clip was never started, or if its figure no longer exists.
inline bool HasPlayedToEnd(const ClipPlayer& player) {
    return player.HasEnded();
}
inline bool IsPlaying(const ClipPlayer& player) {
    return player.IsPlaying();
}

// Ends the clip that plays on this layer, and plays `clip` instead. If `clip` is null, the layer stays empty.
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
