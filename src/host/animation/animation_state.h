#pragma once

#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/animation/director.h"

// Only for the source files in this folder. No other file includes this header.
namespace host {

struct GraphLayer {
    float Weight = 0;
    std::vector<std::shared_ptr<PlayerState>> Players;
    std::shared_ptr<PlayerState> Current;
};

// The data of a ClipGraph. Its animator shares this object. So a callback may destroy the graph while the
// graph plays.
struct GraphState {
    Ref<Animator> Figure;
    std::vector<GraphLayer> Layers;
    float Speed = 1;
    bool Opaque = false;
    bool Gone = false;

    GraphLayer& Layer(int layer);  // returns the layer; creates missing layers
    const GraphLayer* Find(int layer) const;
    void Step(float dt, bool byHand, DrivenValues& values, std::vector<const ClipEvent*>& events);
    // Advances the time of all ClipPlayers, but doesn't move the figure. This is for figures that are off, or
    // far away and not in use.
    void AdvanceTimeOnly(float dt);
};

// The active components, in the order in which they were enabled. The list may change during a loop: a
// component that is added then is only updated in the next loop.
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

// Calls the methods of the events on the object, while the object exists and is active.
void CallEvents(Object& object, std::vector<const ClipEvent*>& events);

}  // namespace host
