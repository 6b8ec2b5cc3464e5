/*
 * Turns calls from a figure's clips into effects or into calls to a receiver. Steps, jumps,
 * landings and rolls play their effects here, while attack and movement calls go to the receiver
 * that FindDelegate returns. Most calls are dropped while the component is disabled, but Bite,
 * Chew, Attacking and Dash go through even then. An effect that isn't set is skipped, and so is a
 * call without a receiver.
 */
#include "components/animation_event_listener.h"

#include "host/base/log.h"

namespace redev::quastel {
namespace {

template <class T>
void PlayIfThere(const Ref<T>& effect) {
    if (effect) {
        effect->Play();
    }
}

}  // namespace

void AnimationEventListener::Fields(FieldList& fields) {
    fields.Add("Delegate", Delegate).Add("DelegateTarget", DelegateTarget).Add("DebugLog", DebugLog);
    fields.Add("GroundedSmoke", GroundedSmoke).Add("JumpingSmoke", JumpingSmoke);
    fields.Add("RollingSmoke", RollingSmoke).Add("WalkingSmoke", WalkingSmoke);
    fields.Add("RollFx", RollFx).Add("BiteFx", BiteFx).Add("ChewFx", ChewFx);
    using Self = AnimationEventListener;
    fields.Method("Bite", &Self::Bite).Method("Chew", &Self::Chew).Method("Grounded", &Self::Grounded);
    fields.Method("Jump", &Self::Jump).Method("Roll", &Self::Roll).Method("Walk", &Self::Walk);
    fields.Method("RealJump", &Self::RealJump).Method("SendAttack", &Self::SendAttack);
    fields.Method("Stop", &Self::Stop).Method("ReleaseStuck", &Self::ReleaseStuck);
    fields.Method("Attacking", &Self::Attacking).Method("Dash", &Self::Dash);
}

IAnimationEventCallback* AnimationEventListener::FindDelegate() {
    // The result of the lookup is kept in Delegate, so a Delegate that is already set wins over
    // DelegateTarget. If the target doesn't implement the interface, Delegate stays null, and each
    // later call that needs a receiver logs the error again. With neither set, the result is null
    // and nothing is logged.
    if (!Delegate && DelegateTarget) {
        Delegate = As<IAnimationEventCallback>(*DelegateTarget);
        if (!Delegate) {
            LogError("DelegateTarget is Not ICallback", DelegateTarget->Owner().Path());
        }
    }
    return Delegate.Get();
}

void AnimationEventListener::Bite() {
    PlayIfThere(BiteFx);
}
void AnimationEventListener::Chew() {
    PlayIfThere(ChewFx);
}
void AnimationEventListener::Grounded() {
    if (Enabled()) {
        PlayIfThere(GroundedSmoke);
    }
}
void AnimationEventListener::Jump() {
    if (Enabled()) {
        PlayIfThere(JumpingSmoke);
    }
}
void AnimationEventListener::Roll() {
    if (Enabled()) {
        PlayIfThere(RollingSmoke);
        PlayIfThere(RollFx);
    }
}
void AnimationEventListener::Walk() {
    if (Enabled()) {
        PlayIfThere(WalkingSmoke);
    }
}

void AnimationEventListener::RealJump() {
    if (IAnimationEventCallback* receiver = Enabled() ? FindDelegate() : nullptr) {
        receiver->RealJump();
    }
}
void AnimationEventListener::SendAttack(int index) {
    // This comes before the check below, so the log also shows attacks that are dropped because
    // the component is disabled or has no receiver.
    if (DebugLog) {
        LogMessage("SendAttack" + std::to_string(index), Owner().Path());
    }
    if (IAnimationEventCallback* receiver = Enabled() ? FindDelegate() : nullptr) {
        receiver->SendAttack(index);
    }
}
void AnimationEventListener::Stop() {
    if (IAnimationEventCallback* receiver = Enabled() ? FindDelegate() : nullptr) {
        receiver->Stop();
    }
}
void AnimationEventListener::ReleaseStuck() {
    if (IAnimationEventCallback* receiver = Enabled() ? FindDelegate() : nullptr) {
        receiver->ReleaseStuck();
    }
}
void AnimationEventListener::Attacking() {
    if (IAnimationEventCallback* receiver = FindDelegate()) {
        receiver->Attacking();
    }
}
void AnimationEventListener::Dash() {
    if (IAnimationEventCallback* receiver = FindDelegate()) {
        receiver->Dash();
    }
}

}  // namespace redev::quastel
