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
    const float unscaled = Time().UnscaledDelta;
    Directors.Walk([&](Director& director) { director.Step(director.Unscaled ? unscaled : dt); });
    // While a figure is off, the time of its clip players continues, because other code may wait until they
    // end.
    for (GraphState* graph : Graphs) {
        if (Animator* figure = graph->Figure.Get(); figure && !figure->IsActive()) {
            graph->AdvanceTimeOnly(figure->Unscaled ? unscaled : dt);
        }
    }
    Animators.Walk([&](Animator& animator) { animator.StepInFrame(animator.Unscaled ? unscaled : dt); });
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
