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

// The inside of a ClipGraph. Its animator holds it too, so that a callback may end the graph while it is
// played.
struct GraphState {
    Ref<Animator> Figure;
    std::vector<GraphLayer> Layers;
    float Speed = 1;
    bool Opaque = false;
    bool Gone = false;

    GraphLayer& Layer(int layer);  // grows with use
    const GraphLayer* Find(int layer) const;
    void Step(float dt, bool byHand, DrivenValues& values, std::vector<const ClipEvent*>& events);
    // Only the time goes on: the figure is off or parked.
    void Pass(float dt);
};

// Components that step in the order in which they came on. The list may change while it is walked: a
// component that joins waits for the next walk.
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

// Calls the clips' methods on the object, as long as it is there and on.
void CallEvents(Object& object, std::vector<const ClipEvent*>& events);

}  // namespace host
