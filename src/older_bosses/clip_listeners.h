#pragma once

#include "bullets/older/bullet_attacks.h"
#include "components/face_manager.h"
#include "components/fx_manager.h"
#include "framework/locomotion.h"
#include "framework/state_machines.h"
#include "older_bosses/wancai.h"

// Small components of older monsters. Some are called by clips, others run when their object is switched on.
namespace redev::quastel::behaviour {

// --- Dashing ---

// Moves a body with constant velocity for some time.
class StateDash : public State {
public:
    float DashingCounter = 0;  // seconds until the dash ends
    Vec3 Velocity;
    Ref<Body> Rigidbody;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::FaceManager> faceManager;
    Ref<redev::FxManager> FxManager;
    bool Gravity = false;  // true: gravity doesn't affect the body during the dash

    void Fields(FieldList& fields) override;
    bool Available() override { return DashingCounter > 0; }
    void OnEnable() override;
    void FixedUpdate(float dt) override;
    void OnDisable() override;
};

// Like StateDash, but also switches off the body's `Locomotion` during the dash.
class StateDash2 : public StateDash {
public:
    void OnEnable() override;
    void OnDisable() override;
};

class DashEventListenser : public Component {
public:
    Ref<StateDash> DashState;
    float VelocityForward = 5, VelocityUpwaord = 2;  // units per second
    Ref<quastel::FaceManager> FaceManager;
    float DashingDuration = 0.5f;

    void Fields(FieldList& fields) override;
    void Dash();
};

class DashEventListenser2 : public DashEventListenser {
public:
    void Fields(FieldList& fields) override;
};

class OnEnableToDAsh : public Component {
public:
    Ref<behaviour::DashEventListenser> DashEventListenser;

    void Fields(FieldList& fields) override;
    void OnEnable() override { DashEventListenser->Dash(); }
};

class OnEnablToCancelDashState : public Component {
public:
    Ref<StateDash> DashState;

    void Fields(FieldList& fields) override { fields.Add("DashState", DashState); }
    void OnEnable() override { DashState->DashingCounter = 0; }
};

// --- Facing ---

class OnEnableToFaceManager : public Component {
public:
    bool FaceRight = false;
    Ref<FaceManager> faceManager;

    void Fields(FieldList& fields) override;
    void OnEnable() override { faceManager->SetFaceRight(FaceRight); }
};

class OnEnableToTurnAround : public Component {
public:
    Ref<FaceManager> faceManager;

    void Fields(FieldList& fields) override { fields.Add("faceManager", faceManager); }
    void OnEnable() override;
};

// --- Clips ---

class ResetTriggersAnimationEventListener : public Component {
public:
    std::vector<std::string> Triggers;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override;
    void ResetTriggers();
};

// When a clip calls "Cast", moves the gun point to the position of `LookintTarget`, and shoots from there.
class SpellCastAnimationEvent : public Component {
public:
    Ref<quastel::ShootProjectile> ShootProjectile;
    Ref<Object> GunPoint, LookintTarget;

    void Fields(FieldList& fields) override;
    void Cast();
};

// Shoots in a straight line at an object or a position.
class LinnerShoot : public ShootProjectile {
public:
    float Speed = 3;
    Ref<Object> TargetTransform;
    Vec3 Target;
    bool Fletching = true;
    const quastel::Faction* Faction = nullptr;

    void Fields(FieldList& fields) override;

protected:
    void Shoot(Bullet& bullet) override;
};

}  // namespace redev::quastel::behaviour
