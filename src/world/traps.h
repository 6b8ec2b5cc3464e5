#pragma once

#include "combat/older_bullets.h"
#include "components/fx_manager.h"
#include "host/animation/animator.h"

// Traps that strike when they are touched or shoot at intervals, and targets that survive every hit.
namespace redev::quastel {

class DefensiveFx;

// A target that survives every hit, whether by the hero or by monsters.
class Sandbag : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciver;
    const quastel::Faction* Side = nullptr;
    Ref<quastel::DefensiveFx> DefensiveFx;
    AttackResult result;  // of the last hit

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

// For people whom the hero should talk to, not fight: a hit only shows a grey 0. The prompt hops at each hit,
// so that the player sees which key helps.
class Unmoved : public Sandbag {
public:
    Ref<redev::FxManager> Answer;  // plays at each hit; null for most people

    void Fields(FieldList& fields) override;
    DamageTypes Scaler() const override { return {}; }
    void Hurt(const AttackResult& hit) override;
    static float SecondsSinceBlow();  // since the last hit on any `Unmoved`

private:
    static inline double _lastBlow = -1;  // game time of that hit
};

// Scenery that breaks at the first hit.
class Fragile : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciever;
    Ref<Object> Whole, Broken;  // only one of them shows at a time

    void Fields(FieldList& fields) override;
    void Start() override { BattleManager::Instance().AddDefensive(*this); }

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& hit) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};

// Shoots the bullets of its pool one after another, straight ahead.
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

// Plays a state of its animator when the hero touches it. The effect of the trap is in that state's clip.
class TriggerTrap : public Component {
public:
    Ref<Animator> animator;
    std::string Active = "Active";

    void Fields(FieldList& fields) override { fields.Add("animator", animator).Add("Active", Active); }
    void OnTriggerEnter(Collider& other) override;
};

// The attack of traps. Weapons and monsters have a `TriggerAttack_2`.
namespace traps {

// Strikes each `IDefensive` that enters its collider, once each time.
class TriggerAttack : public RedevBehaviour, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Vec3 Speed;
    std::vector<const Faction*> Excluding;  // factions that it never hits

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
