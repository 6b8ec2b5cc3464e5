#pragma once

#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class AnimationGraphBase;

// Clips that play once on a layer of a figure, and the ones that it shows after them. The code that moves the
// figure owns the queue and updates it once a frame. It doesn't choose which monster attacks next: see
// action_council.h.
class PlayerQueue {
public:
    bool PausedHasEnded = false;  // for code that ends its clips by pausing them

    explicit PlayerQueue(AnimationGraphBase& graph) : _graph(graph) {}

    // Then the layer goes to `loop`, which may be none.
    ClipPlayer PlayOnce(const Clip* clip, const Clip* loop, int layer);
    // The layer waits for a clip that plays already, and for no other.
    void Then(ClipPlayer node, const Clip* loop, int layer);
    void Clear() { _nodes.clear(); }
    void Clear(int layer);
    void Update();  // at most one clip ends in it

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
