#pragma once

#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class AnimationGraphBase;

// Plays a clip once on a layer of a body, and starts another clip when the first one has ended. The code that
// moves the body owns the queue and updates it in each frame. The queue doesn't choose attacks: see
// action_council.h.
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
    void Update();  // starts the next clip after one that has ended; at most one in each call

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
