#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "components/fx.h"
#include "progress/item_data.h"

// Things that the hero can hit, but that don't fight back: crates, plants, tumours, and a jellyfish that only
// drifts.
namespace redev::quastel::newtype {

// The base class of these things: it has health, and its animator shows its death.
class HitTarget : public RedevBehaviour, public IDefensive {
public:
    static constexpr std::string_view kDead = "Dead";

    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<redev::Animator> Animator;
    RedevRadioData Health{0};

    void Fields(FieldList& fields) override;

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

protected:
    virtual void Die() = 0;  // called by each hit that leaves no health

private:
    Vec3 _velocity;  // the target never moves; only `IDefensive` asks for this value
};

// Marks a thing that breaks to pieces.
class BreakPrefab : public Component {};

// Breaks open and drops its items, but only once.
class RewardDropper : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void Die() override;

    bool _holdsItems = true;
};

// A plant that newer attacks can hit. It drops its fruits when it dies, and grows back if nobody hits it for
// `ReviveTime`.
class RewardDropper_Plant : public RewardDropper {
public:
    float ReviveTime = 0;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

protected:
    void Die() override;

private:
    class Proxy;

    float _reviveCounter = 0;
    bool _isDead = false;
};

// Blocks the way until it is destroyed.
class Turmor : public HitTarget {
public:
    void Start() override;

protected:
    void Die() override { Animator->Play(kDead, host::Animator::kAnyLayer, 0); }
};

// Drifts towards the hero through everything, and waits while somebody talks. Its clip calls "Attack". Water
// hurts it little and poison not at all. With little health left, it leaks.
class JellyFish : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;
    Ref<host::Collider> AttackRange;
    // The jellyfish hits the enemies of this side, but doesn't belong to it.
    const quastel::Faction* AttackSide = nullptr;
    DamageTypes Damage;
    Ref<Object> HeroPosition;  // the jellyfish's target: the hero, unless a stage sets another one
    Ref<Object> JellyFishPosition, HealthBar;
    Ref<Particles> Weak;
    float Speed = 0;  // units per frame

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    // Null once the jellyfish has burst, because it never comes back.
    const RedevRadioData* HealthGauge() const override { return Enabled() ? &Health : nullptr; }
    void Attack();

protected:
    void Die() override;

private:
    CasterMelee _attack;
    bool _healthUnder = false;  // less than half of the health is left
};

}  // namespace redev::quastel::newtype
