#pragma once

#include "components/fx.h"
#include "host/drawing/particles.h"

namespace redev::quastel {

// The clips of a creature or of the hero call these functions. So the clips decide when a jump leaves the
// ground, and when an attack hits.
class IAnimationEventCallback {
public:
    virtual ~IAnimationEventCallback() = default;
    virtual void RealJump() = 0;
    virtual void SendAttack(int index) = 0;
    virtual void Stop() = 0;
    virtual void ReleaseStuck() = 0;
    virtual void Roll() = 0;
    virtual void Dash() = 0;
    virtual void Attacking() = 0;
};

// A component on an animated figure, where the figure's clips can call it. It shows the dust of steps and
// landings itself, and passes the other calls on to the figure's owner.
class AnimationEventListener : public Component {
public:
    Ref<IAnimationEventCallback> Delegate;
    Ref<Component> DelegateTarget;  // receives the calls if `Delegate` is null
    Ref<Fx> GroundedSmoke;
    Ref<Particles> JumpingSmoke, RollingSmoke, WalkingSmoke;
    Ref<Fx> RollFx, BiteFx, ChewFx;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void Start() override { FindDelegate(); }

    // --- Called by clips ---
    void Bite();
    void Chew();
    void Grounded();
    void Jump();
    void Roll();
    void Walk();
    void RealJump();
    void SendAttack(int index);
    void Stop();
    void ReleaseStuck();
    void Attacking();
    void Dash();

private:
    IAnimationEventCallback* FindDelegate();
};

}  // namespace redev::quastel
