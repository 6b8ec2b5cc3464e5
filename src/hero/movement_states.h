#pragma once

#include "framework/locomotion.h"
#include "framework/state_machines.h"

// States of the hero's body. Near the end of each frame, the state machine in his template enables the first
// state in its list that is available. All others are off.
namespace redev::quastel {

class ArrowsToMove;
class GroundCheckerComponent;
class HeroAnimationDelegate;
class HeroLookingTarget;

// The hero has just arrived in the stage. He walks more slowly for a moment.
class Starting : public State {
public:
    float cunter = 1;  // seconds until this state ends
    float Cooldown = 1;
    Ref<redev::SpeedModuleMultiply> SpeedModuleMultiply;

    void Fields(FieldList& fields) override;
    bool Available() override { return cunter > 0; }
    void Start() override { cunter = Cooldown; }
    void Update(float dt) override { cunter -= dt; }
    void OnEnable() override;
    void OnDisable() override;
};

// During a dash the hero flies straight, without gravity. To start a dash, set DashingCounter. To end it, set
// DashingCounter to 0.
class DashState : public State {
public:
    float DashingCounter = 0;  // seconds until the dash ends
    Vec3 Velocity;
    Ref<Body> Rigidbody;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::ArrowsToMove> ArrowsToMove;
    Ref<quastel::HeroLookingTarget> HeroLookingTarget;
    Ref<IFacer> faceManager;
    Ref<IWaterChecker> WaterChekerComponent;

    void Fields(FieldList& fields) override;
    bool Available() override { return DashingCounter > 0; }
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    void SetGravity(float scale);
    void StandStill();
};

class Rolling : public State {
public:
    Ref<quastel::HeroAnimationDelegate> HeroAnimationDelegate;
    Ref<quastel::ArrowsToMove> ArrowsToMove;

    void Fields(FieldList& fields) override;
    bool Available() override;
    void OnEnable() override;
    void OnDisable() override;
};

// While the hero strikes on the ground, he walks more slowly.
class AttackingMoving : public State {
public:
    Ref<quastel::HeroAnimationDelegate> HeroAnimationDelegate;
    Ref<GroundCheckerComponent> GroundChecker;
    Ref<redev::SpeedModuleMultiply> SpeedModuleMultiply;

    void Fields(FieldList& fields) override;
    bool Available() override;
    void OnEnable() override { SpeedModuleMultiply->SetEnabled(true); }
    void OnDisable() override { SpeedModuleMultiply->SetEnabled(false); }
};

class NormalMoving : public State {
public:
    bool Available() override { return true; }
};

}  // namespace redev::quastel
