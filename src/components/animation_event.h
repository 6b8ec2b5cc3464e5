#pragma once

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/scene/component.h"

namespace redev {

// Receives the calls that clips make to an `AnimationEvent`.
class IAnimationEventListener {
public:
    virtual ~IAnimationEventListener() = default;
    virtual void Callback() = 0;
    virtual void CallbackWithNumber(int index) = 0;
};

// A component on the object of an animator, where clips can call it. It passes their calls on to the
// delegate.
class AnimationEvent : public Component {
public:
    Ref<IAnimationEventListener> Delegate;
    Ref<Particles> Hurt;

    void Fields(FieldList& fields) override {
        fields.Add("Delegate", Delegate).Add("Hurt", Hurt);
        fields.Method("Callback", &AnimationEvent::Callback);
        fields.Method("CallbackWithNumber", &AnimationEvent::CallbackWithNumber);
        fields.Method("ABBB", &AnimationEvent::ABBB);
    }

    void Callback() {
        if (Delegate) {
            Delegate->Callback();
        }
    }
    void CallbackWithNumber(int index) {
        if (Delegate) {
            Delegate->CallbackWithNumber(index);
        }
    }
    void ABBB() { Hurt->Play(); }
};

}  // namespace redev
