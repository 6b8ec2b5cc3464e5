#pragma once

#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class AnimationGraphBase;

// Clips that play once on a layer of a figure, and the clips that play after them. The code that moves the
// figure owns the queue and updates it once a frame. It doesn't choose which monster attacks next: see
// action_council.h.
class PlayerQueue {
public:
    bool PausedHasEnded = false;  // true: a paused clip counts as ended

    explicit PlayerQueue(AnimationGraphBase& graph) : _graph(graph) {}

    // Plays the clip, and then `loop`, which may be null. Replaces all clips that were waiting on the layer.
    ClipPlayer PlayOnce(const Clip* clip, const Clip* loop, int layer);
    // Plays `loop` after a clip that plays already.
    void Then(ClipPlayer node, const Clip* loop, int layer);
    void Clear() { _nodes.clear(); }
    void Clear(int layer);
    void Update();  // ends at most one clip

private:
    struct QueueNode {
        ClipPlayer WaitFor;
        const Clip* Clip;
        int Layer;
    };
    AnimationGraphBase& _graph;
    std::vector<QueueNode> _nodes;
};

}  // namespace pellorin
