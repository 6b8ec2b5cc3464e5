#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "components/fx.h"
#include "progress/item_data.h"

// Things that the hero can hit, and that don't fight back: crates, plants, tumours, and a jellyfish that only
// floats around.
namespace redev::quastel::newtype {

// The base class of all hit targets. It has the health, and an animator that shows how the target is
// destroyed.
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
    virtual void Die() = 0;  // called after each hit that leaves no health

private:
    Vec3 _velocity;  // `IDefensive` needs a velocity, but this object never moves
};

// Marks a thing that breaks into pieces. No code looks for this mark.
class BreakPrefab : public Component {};

// Breaks open when its health is gone, and drops its items. Further hits drop nothing.
class RewardDropper : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void Die() override;

    bool _holdsItems = true;
};

// A plant that newer attacks can hit. It drops its fruits when its health is gone, and grows again if nobody
// hits it for `ReviveTime`.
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

// Floats towards the hero through everything, and waits during dialogue. Its clip calls "Attack". Water
// causes little damage to it, and poison none. When it has little health left, drops of water fall from it.
class JellyFish : public HitTarget {
public:
    std::vector<std::shared_ptr<ItemData>> ToDrop;
    Ref<host::Collider> AttackRange;
    // The jellyfish hits the enemies of this side, but belongs to no side itself.
    const quastel::Faction* AttackSide = nullptr;
    DamageTypes Damage;
    Ref<Object> HeroPosition;  // the target of the jellyfish: the hero, unless the stage sets another object
    Ref<Object> JellyFishPosition, HealthBar;
    Ref<Particles> Weak;
    float Speed = 0;  // units per frame

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    // Returns null after the jellyfish has burst, because it never comes back.
    const RedevRadioData* HealthGauge() const override { return Enabled() ? &Health : nullptr; }
    void Attack();

protected:
    void Die() override;

private:
    CasterMelee _attack;
    bool _isHealthLow = false;  // whether the jellyfish has lost more than half of its health
};

}  // namespace redev::quastel::newtype
