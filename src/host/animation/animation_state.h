#pragma once

#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/animation/director.h"

// Shared by the sources of this folder. Nothing else includes this.
namespace host {

struct GraphLayer {
    float Weight = 0;
    std::vector<std::shared_ptr<PlayerState>> Players;
    std::shared_ptr<PlayerState> Current;
};

// The state of a ClipGraph. Its animator shares it, so that a callback may destroy the graph while it plays.
struct GraphState {
    Ref<Animator> Figure;
    std::vector<GraphLayer> Layers;
    float Speed = 1;
    bool Opaque = false;
    bool Gone = false;

    GraphLayer& Layer(int layer);  // adds missing layers
    const GraphLayer* Find(int layer) const;
    void Step(float dt, bool byHand, DrivenValues& values, std::vector<const ClipEvent*>& events);
    // Advances the time of all ClipPlayers without moving the figure, which is switched off, or idle and far
    // away.
    void Pass(float dt);
};

// The active components, in the order in which they were enabled. The list may change during a walk: a
// component that joins is first stepped in the next one.
template <class T>
class ActiveList {
public:
    void Join(T& component) {
        component._order = _active.size();
        _active.push_back(&component);
    }
    void Leave(T& component) { _active[component._order] = nullptr; }
    template <class Step>
    void Walk(Step step) {
        std::erase(_active, nullptr);
        size_t count = _active.size();
        for (size_t i = 0; i < count; ++i) {
            _active[i]->_order = i;
        }
        for (size_t i = 0; i < count; ++i) {
            if (_active[i]) {
                step(*_active[i]);
            }
        }
    }

private:
    std::vector<T*> _active;
};

struct AnimationOrder {
    ActiveList<Director> Directors;
    ActiveList<Animator> Animators;
    std::vector<GraphState*> Graphs;

    void Step(float dt);
};
AnimationOrder& TheOrder();

// Calls the events' methods on the object, as long as it exists and is active.
void CallEvents(Object& object, std::vector<const ClipEvent*>& events);

}  // namespace host
