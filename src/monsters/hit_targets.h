#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "components/fx.h"
#include "progress/item_data.h"

// Things that are struck rather than fought: crates, plants, tumours, and a jellyfish that only drifts along.
namespace redev::quastel::newtype {

// Has health, and shows its death by its animator.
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
    Vec3 _velocity;  // it never moves
};

// Marks a thing that breaks to pieces.
class BreakPrefab : public Component {};

// Breaks open, and drops once what it holds.
class RewardDropper : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void Die() override;

    bool _holdsItems = true;
};

// A plant that newer attacks can hit. It gives its fruits once in a life, and grows back when it is left
// alone.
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
// hurts it little and poison not at all; weak, it leaks.
class JellyFish : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;
    Ref<host::Collider> AttackRange;
    const quastel::Faction* AttackSide = nullptr;  // whose foes it hits; the jellyfish itself is on no side
    DamageTypes Damage;
    Ref<Object> HeroPosition;  // what it drifts to: the hero, unless a stage says otherwise
    Ref<Object> JellyFishPosition, HealthBar;
    Ref<Particles> Weak;
    float Speed = 0;  // units a frame

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    // Null once the jellyfish has burst: it never comes back.
    const RedevRadioData* HealthGauge() const override { return Enabled() ? &Health : nullptr; }
    void Attack();

protected:
    void Die() override;

private:
    CasterMelee _attack;
    bool _healthUnder = false;  // less than half of it is left
};

}  // namespace redev::quastel::newtype
