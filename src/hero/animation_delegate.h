#pragma once

#include <array>

#include "components/animation_event_listener.h"
#include "framework/after_images.h"
#include "hero/movement_states.h"
#include "hero/walking.h"

namespace redev::quastel::arms {
class HandheldComponent;
}

// Methods that the hero's clips call to move him.
namespace redev::quastel {

// Gives a body an upward speed, for example the hero when he jumps.
class JumpAnimationEvent : public Component {
public:
    Ref<redev::Locomotion> Locomotion;
    float Force = 3;  // upward speed in units per second
    Ref<IWaterChecker> WaterChekerComponent;

    void Fields(FieldList& fields) override;
    void Jump();
};

// Turns the hero in the direction in which he looks. No stage uses it.
class HeroTurnAroundAnimationEvent : public Component {
public:
    bool DebugLog = false;

    void Fields(FieldList& fields) override {
        fields.Add("DebugLog", DebugLog).Method("TurnAround", &HeroTurnAroundAnimationEvent::TurnAround);
    }
    void TurnAround();
};

// Starts and ends the hero's moves, such as rolls, when his clips call the methods below. A roll or a dash
// protects him from hits for a moment. Don't put this component on the object of his figure: there the clips
// would call it directly, and a second time through the figure's AnimationEventListener.
class HeroAnimationDelegate : public Component, public IAnimationEventCallback {
public:
    // true: the clip of the current attack has reached the frame in which it hits
    static inline bool Sent = false;

    Ref<quastel::AnimationEventListener> AnimationEventListener;
    Ref<quastel::JumpAnimationEvent> JumpAnimationEvent;
    Ref<IFacer> FaceManager;
    float RollSpeed = 1.2f;  // units per second
    Ref<redev::AfterImageFx> AfterImageFx;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::GroundCheckerComponent> GroundCheckerComponent;
    Ref<quastel::BodyColliderLayerManager> BodyColliderLayerManager;
    Ref<quastel::DashState> DashState;
    Ref<Collider> DamageReciever;
    // the older weapon that was used last, for each hand
    std::array<Ref<arms::HandheldComponent>, 2> Handhelds;
    bool Jumpped = false;  // a jump sets this to true; the dish that reads it sets it back to false

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    bool isRolling() const { return _motion == Motion::Rolling; }
    bool isAttacking() const { return _motion == Motion::Attacking; }
    bool RollToRight() const;
    void CanBeAttack(bool can);

    // --- Called by clips ---
    void RealJump() override;
    void SendAttack(int index) override;
    void Stop() override;
    void ReleaseStuck() override;
    void Roll() override;
    void Dash() override;
    void Attacking() override { _motion = Motion::Attacking; }

private:
    enum class Motion { None, Attacking, Rolling };

    void BeginDodge();

    Motion _motion = Motion::None;
    float _untouchCounter = 0;  // seconds for which nothing can hit the hero
};

// Makes the hero fall fast in a falling slash.
class HeroFallingSlashAnimationEventListener : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void FallingSlash() { Rigidbody->SetVelocity({Rigidbody->Velocity().x, -2}); }
};

// Pauses an animator while this component's object is active. No stage uses it.
class AnimatorStopper : public Component {
public:
    Ref<redev::Animator> Animator;
    std::string Empty = "Empty", Idle = "Idle";

    void Fields(FieldList& fields) override;
    void OnEnable() override { Animator->Play(Empty); }
    void OnDisable() override { Animator->Play(Idle); }
};

}  // namespace redev::quastel
