/*
 * Keeps clips waiting until another clip has ended, and lets each Update start the first one whose
 * predecessor is over.
 */
#include "monsters/player_queue.h"

#include <stdexcept>

#include "hero/animation_graph.h"

namespace pellorin {

ClipPlayer PlayerQueue::PlayOnce(const Clip* clip, const Clip* loop, int layer) {
    if (!clip) {
        throw std::invalid_argument("clip");
    }
    ClipPlayer player = _graph.Replace(layer, clip);
    player.SetDuration(clip->Length());
    // Clears the layer before Then, or the new entry would be removed too.
    Clear(layer);
    Then(player, loop, layer);
    return player;
}

void PlayerQueue::Then(ClipPlayer node, const Clip* loop, int layer) {
    _nodes.push_back({node, loop, layer});
}

void PlayerQueue::Clear(int layer) {
    std::erase_if(_nodes, [layer](const QueueNode& node) { return node.Layer == layer; });
}

void PlayerQueue::Update() {
    auto ended = std::find_if(_nodes.begin(), _nodes.end(), [this](const QueueNode& node) {
        return PausedHasEnded ? !node.WaitFor.IsPlaying() : node.WaitFor.HasEnded();
    });
    if (ended != _nodes.end()) {
        // A copy, because erase invalidates the iterator.
        const QueueNode node = *ended;
        _nodes.erase(ended);
        _graph.Replace(node.Layer, node.Clip, AnimationPriority::Base);
    }
}

}  // namespace pellorin
