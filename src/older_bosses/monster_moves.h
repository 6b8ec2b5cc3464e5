#pragma once

#include <array>

#include "bullets/older/bullet_attacks.h"
#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "components/aiming.h"
#include "components/fx_manager.h"
#include "framework/action_councils.h"

// The actions of older monsters and bosses, one class for each. An `ActionCouncil` chooses the action, which
// usually starts a clip. At the moment of the blow or the shot, the clip calls one of the components at the
// end of this file.
namespace redev::quastel::behaviour {

// --- Moving ---

class DashEventListenser;

// The monster runs to the hero, or to a position near him that the decorators choose.
class ChaseManager : public ActionBase {
public:
    Ref<redev::Locomotion> Locomotion;
    Ref<FxManager> _fx;  // switched on while the monster runs
    std::vector<Ref<quastel::TargetDecoratingModule>> TargetDecoratingModule;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    bool IsExecutable() override { return true; }
    void Execute() override;
    void UpdateWith(float dt) override;

private:
    Vec2 FindTarget() const;

    float _counter = 0;
};

// The monster turns round to the hero. `Execute` starts a clip, and this clip calls `RealTurn`.
class TurnAround : public ActionBase {
public:
    Ref<FxManager> _turnAround;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::FaceManager> FaceManager;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
    void RealTurn();
};

class JumpRandomly : public ActionBase {
public:
    float Frequency = 0.1f;  // chance of a jump each time that the monster chooses an action
    Ref<FxManager> FxJump;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override { FxJump->Toggle(true); }
    void UpdateWith(float) override {}
};

class JumpWhenTargetAbove : public ActionBase {
public:
    float Threshold = 0.32f;  // the target must be at least this far above the monster, in units
    Ref<FxManager> FxJump;
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override { FxJump->Toggle(true); }
    void UpdateWith(float) override {}
};

// --- Actions that only switch effects on, which play clips ---

class SimpleAction : public ActionBase {
public:
    Ref<FxManager> Fx;
    float StuckTime = 1;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override { return true; }
    void Execute() override;
    void UpdateWith(float) override {}
};

// An action that only begins if the hero himself is in the range, not one of his allies.
class HeroOnlyInRangeAction : public ActionBase {
public:
    Ref<Collider> Range;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override { Owner().Get<FxManager>()->Toggle(true); }
    void UpdateWith(float) override {}
};

class AIActionDash : public ActionBase {
public:
    Ref<Collider> Range;
    Ref<FxManager> ExecuteFx;
    Ref<behaviour::DashEventListenser> DashEventListenser;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
};

// --- Blows and shots ---

class Melee : public ActionBase {
public:
    Ref<FxManager> _sendAtackFx, _fxSwing;
    Ref<Collider> _range;
    Ref<Offensive> offensive;
    Ref<quastel::AttackFormula> AttackFormula;
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
    void SendAttack(int index);  // called by the clip
};

class BulletShootAnimationEvent;

// The monster stops and aims at the first enemy that it sees.
class BulletShoot : public ActionBase {
public:
    Ref<behaviour::BulletShootAnimationEvent> BulletShootAnimationEvent;
    Ref<PoolBullets> Bullets;
    Ref<Collider> Range;
    Vec3 Target;
    float Speed = 5;
    Ref<Object> GunPoint;
    Ref<Collider> SelfDamageReciever;
    Ref<FxManager> FxSwing;
    Ref<Body> RigidbodyToStop;
    const quastel::Faction* Faction = nullptr;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
    void Shoot();  // called by the clip

protected:
    virtual void PrepareShoot() {}
    virtual void Shoot(Bullet& bullet) = 0;
    void Launch(Bullet& bullet, Vec3 target, float speed);
};

class ShootRepeat : public BulletShoot {
protected:
    void Shoot(Bullet& bullet) override { Launch(bullet, Target, Speed); }
};

// Turns the gun after each shot of a clip.
class ShootWave : public BulletShoot {
public:
    Ref<Object> Locator;
    float Angle = 30;  // degrees between two shots

    void Fields(FieldList& fields) override;
    void Start() override { _startAngle = Locator->LocalAngles().z; }

protected:
    void PrepareShoot() override { Locator->SetLocalAngles({0, 0, _startAngle}); }
    void Shoot(Bullet& bullet) override;

private:
    float _startAngle = 0;
};

// The monster throws a bullet in an arc, which lands where the target was.
class SlimeSpit : public BulletShoot {
public:
    float UpForce = 3, TimeScale = 1;

    void Fields(FieldList& fields) override;

protected:
    void Shoot(Bullet& bullet) override;
};

// --- Called by clips ---

// Receives the calls of a monster's clips for up to four kinds of blow. Each kind has a method of its own.
class MeleeAnimationEvent : public Component {
public:
    Ref<behaviour::Melee> Melee;

    void Fields(FieldList& fields) override;
    void SendAttack(int index) { Melee->SendAttack(index); }
};
class MeleeAnimationEvent2 : public MeleeAnimationEvent {
public:
    void Fields(FieldList& fields) override;
};
class MeleeAnimationEvent3 : public MeleeAnimationEvent {
public:
    void Fields(FieldList& fields) override;
};
class MeleeAnimationEvent4 : public MeleeAnimationEvent {
public:
    void Fields(FieldList& fields) override;
};

class TurnAroundAnimationEvent : public Component {
public:
    Ref<behaviour::TurnAround> _TurnAround;

    void Fields(FieldList& fields) override;
    void TurnAround();
};

class BulletShootAnimationEvent : public Component {
public:
    Ref<behaviour::BulletShoot> BulletShoot;  // the action that was chosen last
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override;
    void Shoot(int index);
};

}  // namespace redev::quastel::behaviour
