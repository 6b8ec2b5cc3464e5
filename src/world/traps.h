#pragma once

#include "combat/older_bullets.h"
#include "components/fx_manager.h"
#include "host/animation/animator.h"

// Traps that hurt when somebody touches them, traps that shoot again and again, and targets that can't be
// destroyed.
namespace redev::quastel {

class DefensiveFx;

// A target that can't be destroyed, neither by the hero nor by monsters.
class Sandbag : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciver;
    const quastel::Faction* Side = nullptr;
    Ref<quastel::DefensiveFx> DefensiveFx;
    AttackResult result;  // result of the last hit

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

// For people to whom the hero should talk instead of fighting them. A hit only shows a grey 0. The prompt
// jumps at each hit, so that the player sees which key to press.
class PersonTarget : public Sandbag {
public:
    Ref<redev::FxManager> Answer;  // plays at each hit; null for most people

    void Fields(FieldList& fields) override;
    DamageTypes Scaler() const override { return {}; }
    void Hurt(const AttackResult& hit) override;
    static float SecondsSinceHit();  // returns the seconds since the last hit on any `PersonTarget`

private:
    static inline double _lastBlow = -1;  // game time of the last hit
};

// A part of the scenery that breaks at the first hit.
class Fragile : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciever;
    Ref<Object> Whole, Broken;  // only one of them is visible at a time

    void Fields(FieldList& fields) override;
    void Start() override { BattleManager::Instance().AddDefensive(*this); }

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& hit) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};

// Shoots the bullets of its pool straight ahead, one after the other.
class RepeatShooter : public Component {
public:
    float IntervalSeconds = 1;
    float Speed = 5;  // units per second
    Ref<PoolBullets> Bullets;
    const quastel::Faction* Side = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    float counter = 0;  // seconds until the next shot
};

// A trap that plays a state of its animator when the hero touches it. The clip of this state contains
// everything that the trap does.
class TriggerTrap : public Component {
public:
    Ref<Animator> animator;
    std::string Active = "Active";

    void Fields(FieldList& fields) override { fields.Add("animator", animator).Add("Active", Active); }
    void OnTriggerEnter(Collider& other) override;
};

// The attack of traps. The attack of weapons and monsters is `TriggerAttack_2`.
namespace traps {

// Hits each `IDefensive` that enters its collider, once for each time that it enters.
class TriggerAttack : public RedevBehaviour, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Vec3 Speed;
    std::vector<const Faction*> Excluding;  // factions that this trap never hits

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
