#include "host/animation/animation.h"

#include "host/animation/animation_state.h"
#include "host/scene/world.h"

namespace host {

AnimationOrder& TheOrder() {
    static auto* order = new AnimationOrder;
    return *order;
}

void StartAnimation() {
    AddStep(Stage::Animation, [](float dt) { TheOrder().Step(dt); });
}

void AnimationOrder::Step(float dt) {
    float unscaled = Time().UnscaledDelta;
    Directors.Walk([&](Director& director) { director.Step(director.Unscaled ? unscaled : dt); });
    for (GraphState* graph : Graphs) {
        Animator* figure = graph->Figure.Get();
        if (figure && (!figure->IsActive() || figure->IsParked())) {
            graph->Step(figure->Unscaled ? unscaled : dt, false, nullptr, nullptr);
        }
    }
    Animators.Walk([&](Animator& animator) {
        if (!animator.IsParked()) {
            animator.Step(animator.Unscaled ? unscaled : dt, false);
        }
    });
}

void CallEvents(Object& object, std::vector<const ClipEvent*>& events) {
    for (const ClipEvent* event : events) {
        if (!object.Alive() || !object.IsActive()) {
            break;
        }
        object.Send(event->Method, event->Argument);
    }
    events.clear();
}

}  // namespace host
