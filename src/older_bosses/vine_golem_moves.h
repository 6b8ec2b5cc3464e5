#pragma once

#include "combat/trigger_attack.h"
#include "older_bosses/vine_golem.h"
#include "wildlife/brain.h"

// The actions of the vine golem. An action only starts a clip. At the moment of a blow or a throw, the clip
// calls one of the small components at the end of this file.
namespace redev::quastel::vinegolem {

// The golem walks to the nearest enemy, or to a random position if he sees none. If the enemy is behind him,
// he turns round.
class Chase : public ActionBase {
public:
    Ref<redev::Locomotion> Locomotion;
    Sight _sight;
    const quastel::Faction* Faction = nullptr;
    Ref<FxManager> _turnAround;
    Ref<BossVineGolem> _golem;
    Ref<Object> _rotatingRoot;  // 90 degrees: the golem looks to the right; -90: to the left

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    bool IsExecutable() override { return true; }
    void Execute() override;
    void UpdateWith(float dt) override;
    void TurnAround();  // called by the clip

private:
    void Seek();

    AttackSender _sender;
    float _counter = 0;  // seconds until the golem looks for an enemy again
    bool _TurningAround = false;
};

class Dash : public ActionBase {
public:
    Ref<BossVineGolem> _BossVineGolem;
    Ref<FxManager> _fx, _fxForce;
    Ref<Body> _rigidbody;
    Ref<quastel::TriggerAttack> _TriggerAttack;
    float Speed = 10;
    Caster Range;  // if an enemy is in this range, the golem dashes

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
    void Force();
    void EndAttack();

private:
    AttackSender _sender;
};

class Punch : public ActionBase, public IOffensive {
public:
    Ref<BossVineGolem> golem;
    Ref<FxManager> _sendAtackFx, _fx;
    Caster _range;
    Ref<Object> From;
    std::shared_ptr<quastel::AttackData> Data;
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override { return EnemiesInRange().Count > 0; }
    void Execute() override;
    void UpdateWith(float) override {}
    OverlapResult EnemiesInRange();  // returns the enemies in the range
    void SendAttack();

    Vec3 PositionFrom() const override { return From->Position(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Locomotion->Velocity(); }
    void HitCallback(const AttackResult&) override {}

private:
    AttackSender _sender;
};
class Smash : public Punch {};
class VineBurst : public Punch {};

// The golem throws rocks. The first one flies at the target, each further one higher and wider.
class Throw : public ActionBase {
public:
    Ref<Punch> _punch;
    Vec3 Target;
    float Speed = 5;
    Ref<Object> Gunpoint;
    Ref<BulletPool> _bullets;
    Ref<FxManager> _launchFx;
    int Count = 1;
    Ref<class ThrowAnimationEvent> ThrowAnimationEvent;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override { return _punch->IsExecutable(); }
    void Execute() override;
    void UpdateWith(float) override {}
    void LanchProjectile();
};

// A vine grows out of the ground below the hero.
class VineCast : public ActionBase {
public:
    Ref<Punch> _punch;
    Ref<VinePool> _pool;
    Ref<FxManager> _fxLaunch;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override;
    void Execute() override { _punch->Execute(); }
    void UpdateWith(float) override {}
    void SendAttack();
};

// --- During his spell card ---

// The golem strikes the ground, and three rocks fly up. One of them flies at the hero.
class SmashSpellCard : public ActionBase {
public:
    Ref<quastel::vinegolem::Punch> Punch;
    Ref<BulletPool> _bulletpool;
    Ref<Object> gunpoint;
    Ref<FxManager> _hitFx;
    Ref<Animator> _animator;
    Ref<SpellStep> _step3;  // the step whose `SpellCardThreshold` is used to calculate the speed of the clip
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override { return true; }
    void Execute() override { Punch->Execute(); }
    void UpdateWith(float dt) override;
    void Cast();

private:
    void Throw(Vec3 target, float speed);
};

// Lets vines grow below the hero repeatedly. The less health the golem has, the faster they appear.
class VineBurstSpellCard : public ActionBase {
public:
    Ref<FxManager> _fxStart, _LunchFx;
    Ref<VinePool> _vinePool;
    Ref<quastel::vinegolem::BossVineGolem> BossVineGolem;

    void Fields(FieldList& fields) override;
    bool IsExecutable() override { return true; }
    void Execute() override { _fxStart->Toggle(true); }
    void UpdateWith(float dt) override;
    void Cast() { _started = true; }

private:
    float _counter = 0;
    bool _started = false;
};

// --- Called by the golem's clips: components beside his animator, each for one action ---

class DashAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::Dash> Target;

    void Fields(FieldList& fields) override;
    void Dash() { Target->Force(); }
    void DashEnd() { Target->EndAttack(); }
};

class PunchAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::Punch> Target;

    void Fields(FieldList& fields) override;
    void Punch() { Target->SendAttack(); }
};

class SmashAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::Smash> Target;

    void Fields(FieldList& fields) override;
    void Smash() { Target->SendAttack(); }
};

class VineBurstAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::VineBurst> Target;

    void Fields(FieldList& fields) override;
    void VineBurst() { Target->SendAttack(); }
};

class SmashSpellCardAnimationEvent : public Component {
public:
    Ref<SmashSpellCard> Target;

    void Fields(FieldList& fields) override;
    void SmashSpellCardCast() { Target->Cast(); }
};

class ThrowAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::Throw> Target;  // the `Throw` action that was chosen last

    void Fields(FieldList& fields) override;
    void Throw() { Target->LanchProjectile(); }
};

class VineCastAnimationEvent : public Component {
public:
    Ref<quastel::vinegolem::VineCast> Target;

    void Fields(FieldList& fields) override;
    void VineCast() { Target->SendAttack(); }
};

class VineBurstSpellCardAnimationEvent : public Component {
public:
    Ref<VineBurstSpellCard> Target;

    void Fields(FieldList& fields) override;
    void Cast() { Target->Cast(); }
};

class AnimationTurnAround : public Component {
public:
    Ref<Chase> Target;

    void Fields(FieldList& fields) override;
    void TurnAround() { Target->TurnAround(); }
};

class ResetTriggers : public Component {
public:
    Ref<BossVineGolem> Target;

    void Fields(FieldList& fields) override;
    void ResetTheTriggers() { Target->ResetTriggers(); }
};

// Receives the calls of a vine's clips. Belongs on the object with the vine's animator.
class VineAnmationEvent : public Component {
public:
    Ref<Vine> Target;

    void Fields(FieldList& fields) override;
    void SendAttack() { Target->SendAttack(); }
    void End() { Target->End(); }
};

}  // namespace redev::quastel::vinegolem
