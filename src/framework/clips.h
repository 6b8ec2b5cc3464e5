#pragma once

#include <span>
#include <string>

#include "framework/names.h"
#include "host/animation/animator.h"

// Questions and orders for clips that code plays itself.
namespace redev {

// A player that isn't valid has ended too.
inline bool HasPlayedToEnd(const ClipPlayer& player) {
    return !player.IsValid() || player.IsDone();
}
inline bool IsPlaying(const ClipPlayer& player) {
    return !HasPlayedToEnd(player) && player.IsPlaying();
}

// Puts a clip on an input at full weight, in place of what was there; no clip leaves the input empty. An
// index just behind the last input adds one.
inline ClipPlayer Replace(ClipMixer& mixer, ClipGraph& graph, const Clip* clip, int index) {
    bool isNew = index >= mixer.Inputs();
    if (!isNew) {
        mixer.Disconnect(index);
        if (!clip) {
            return {};
        }
    }
    ClipPlayer player = graph.NewPlayer(clip);
    if (isNew) {
        mixer.Add(player);
        mixer.SetWeight(index, 1);
    } else {
        mixer.Connect(index, player, 1);
    }
    return player;
}

inline void RestTriggers(Animator& animator, std::span<const std::string> triggers) {
    for (const std::string& trigger : triggers) {
        animator.ResetTrigger(trigger);
    }
}

}  // namespace redev
