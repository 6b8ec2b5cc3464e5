#pragma once

#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class AnimationGraphBase;

// Plays clips once on a layer of a body, followed by other clips. The code that moves the body owns the queue
// and updates it in each frame. The queue has nothing to do with the choice of attacks: see action_council.h.
class PlayerQueue {
public:
    bool PausedHasEnded = false;  // true: a paused clip counts as ended

    explicit PlayerQueue(AnimationGraphBase& graph) : _graph(graph) {}

    // Plays `clip`, and then `loop`, which may be null. Removes all clips that were waiting on this layer.
    ClipPlayer PlayOnce(const Clip* clip, const Clip* loop, int layer);
    // Plays `loop` after a clip that is already playing.
    void Then(ClipPlayer node, const Clip* loop, int layer);
    void Clear() { _nodes.clear(); }
    void Clear(int layer);
    void Update();  // ends at most one clip in each call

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
