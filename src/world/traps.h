#pragma once

#include "combat/older_bullets.h"
#include "host/animation/animator.h"

// Traps that strike at a touch or shoot by the clock, and targets that survive every blow.
namespace redev::quastel {

class DefensiveFx;

// Bears every blow, from whichever side.
class Sandbag : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciver;
    const quastel::Faction* Side = nullptr;
    Ref<quastel::DefensiveFx> DefensiveFx;
    AttackResult result;  // of the last blow

    void Fields(FieldList& fields) override;
    void Start() override;

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& hit) override;
    host::Collider* Collider() const override { return DamageReciver.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

private:
    Vec3 _velocity;
};

// On somebody who wants to be spoken to: blows take nothing off him, and a grey 0 says so.
class Unmoved : public Sandbag {
public:
    DamageTypes Scaler() const override { return {}; }
    void Hurt(const AttackResult& hit) override;
};

// Scenery that one blow breaks.
class Fragile : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciever;
    Ref<Object> Whole, Broken;  // of which one is seen at a time

    void Fields(FieldList& fields) override;
    void Start() override { BattleManager::Instance().AddDefensive(*this); }

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& hit) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};

// Shoots one of the bullets below it after another, straight ahead.
class RepeatShooter : public Component {
public:
    float IntervalSeconds = 1;
    float Speed = 5;  // units a second
    Ref<PoolBullets> Bullets;
    const quastel::Faction* Side = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    float counter = 0;  // seconds until the next shot
};

// Plays a state of its animator when the hero touches it. The clip says what that does.
class TriggerTrap : public Component {
public:
    Ref<Animator> animator;
    std::string Active = "Active";

    void Fields(FieldList& fields) override { fields.Add("animator", animator).Add("Active", Active); }
    void OnTriggerEnter(Collider& other) override;
};

// A trap's teeth. Weapons and monsters have a TriggerAttack of another kind.
namespace traps {

// Strikes each older receiver that comes into it, once each time.
class TriggerAttack : public RedevBehaviour, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Vec3 Speed;
    std::vector<const Faction*> Excluding;  // are never hit

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnTriggerEnter(Collider& other) override;

    Vec3 PositionFrom() const override { return Position(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Speed; }
    void HitCallback(const AttackResult&) override {}
};

}  // namespace traps

}  // namespace redev::quastel
