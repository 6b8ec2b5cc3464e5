#pragma once

#include <array>

#include "components/animation_event_listener.h"
#include "framework/after_images.h"
#include "hero/movement_states.h"
#include "hero/walking.h"

namespace redev::quastel::arms {
class HandheldComponent;
}

// The methods that the hero's clips call to move him.
namespace redev::quastel {

// Throws a body upwards, such as the hero when he jumps.
class JumpAnimationEvent : public Component {
public:
    Ref<redev::Locomotion> Locomotion;
    float Force = 3;  // units per second
    Ref<IWaterChecker> WaterChekerComponent;

    void Fields(FieldList& fields) override;
    void Jump();
};

// Turns the hero to where he looks. No stage uses it.
class HeroTurnAroundAnimationEvent : public Component {
public:
    bool DebugLog = false;

    void Fields(FieldList& fields) override {
        fields.Add("DebugLog", DebugLog).Method("TurnAround", &HeroTurnAroundAnimationEvent::TurnAround);
    }
    void TurnAround();
};

// Begins and ends the hero's moves, such as rolls, when his clips call the methods below. A roll or a dash
// protects him from hits for a moment. Don't put this component on the object of his figure: there it would
// get each call twice, from the clip and from the relay on that object.
class HeroAnimationDelegate : public Component, public IAnimationEventCallback {
public:
    static inline bool Sent = false;  // whether the current attack's clip has reached the frame that hits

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
    std::array<Ref<arms::HandheldComponent>, 2> Handhelds;  // for each hand, the older weapon used last
    bool Jumpped = false;  // set by a jump, and cleared by the dish that reads it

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
    float _untouchCounter = 0;  // seconds left in which the hero can't be hit
};

// Throws the hero down in a falling slash.
class HeroFallingSlashAnimationEventListener : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void FallingSlash() { Rigidbody->SetVelocity({Rigidbody->Velocity().x, -2}); }
};

// Pauses an animator for as long as its own object is active. No stage uses it.
class AnimatorStopper : public Component {
public:
    Ref<redev::Animator> Animator;
    std::string Empty = "Empty", Idle = "Idle";

    void Fields(FieldList& fields) override;
    void OnEnable() override { Animator->Play(Empty); }
    void OnDisable() override { Animator->Play(Idle); }
};

}  // namespace redev::quastel
