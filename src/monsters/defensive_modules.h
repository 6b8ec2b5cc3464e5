#pragma once

#include <vector>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "monsters/animation_player.h"
#include "monsters/moving_method.h"
#include "monsters/on_enable_callback.h"

// Things that a monster's defender does with a hit, besides losing health.
namespace pellorin {

// A module in the record of a kind. Each monster of the kind gets a copy.
class MonsterModule : public quastel::DefensiveModule {
public:
    // Each class implements it as `return std::make_shared<T>(*this);`.
    virtual std::shared_ptr<MonsterModule> Copy() const = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// After a hit nothing hurts for a while.
class DamageImmunityWhenGetHurt : public MonsterModule {
public:
    float Duration = 0;  // seconds

    explicit DamageImmunityWhenGetHurt(float duration = 0) : Duration(duration) {}
    std::shared_ptr<MonsterModule> Copy() const override;
    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Update(quastel::Defensive&, float dt) override { _counter -= dt; }

private:
    float _counter = 0;
};

class DefensiveScalar : public quastel::DefensiveModule {
public:
    float Scale = 1;

    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive&,
                                   quastel::Defensive&) override {
        return input * Scale;
    }
};

class Immunity : public quastel::DefensiveModule {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive&, quastel::Defensive&) override {
        return {};
    }
};

// While the drone boss's barrier is up, a hit does hardly any damage, and shows sparks.
class BarrierFx : public MonsterModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;

    explicit BarrierFx(std::shared_ptr<pellorin::Fx> fx) : Fx(std::move(fx)) {}
    std::shared_ptr<MonsterModule> Copy() const override { return std::make_shared<BarrierFx>(*this); }
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(*Fx); }
    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
};

// Poison flies off a boss who has eaten a toad, once a second at most.
class RichterToadBuff : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;

    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
};

// --- Dodging ---

// How a kind dodges: a sensor around its body notices the blow first.
struct DodgeSensor {
    std::string Path;  // of the sensor, below the animated object
    std::string AnimationClipName;
    int Cooldown = 0;  // seconds
    std::shared_ptr<pellorin::Fx> Fx;
    Vec2 FxOffset;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;

    void AddNeeds(MonsterNeeds& needs) const;
};

// Belongs on the sensor of a monster that dodges. No hit on the sensor ever hurts.
class MonsterDodge : public quastel::DefensiveModule {
public:
    explicit MonsterDodge(Monster& monster);
    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    void Dodge();

    Ref<Monster> _monster;
};

// --- Standing guard ---

// The reaction to a blow.
struct CounterReact {
    std::string AnimationClipName;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>>
        OnEnableToCallback;  // while that clip shows
    std::shared_ptr<pellorin::Fx> Fx;
};

// While its child is on, no hit hurts the monster, which strikes back at once.
class Counter : public MonsterAnimationOnEnableCallback {
public:
    CounterReact WhenMelee, WhenRanged;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "ActiveDefense"; }
    void Initialize() override;
    void OnEnable() override;
    void OnDisable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    class CounterModule;
    void Act(const CounterReact& react);

    std::shared_ptr<CounterModule> _counterModule;
};

// --- Clinging ---

// A monster that hits somebody with such an attack clings to him, bites once a second, and lets go after some
// blows. This is the hit callback of the attack; each monster that clings has its own status.
class Stick : public quastel::IHitCallback2 {
public:
    int DamagePerSeconds = 0;
    int HitsToDisable = 4;
    std::string OffsetPathInPrefabRoot;  // the place of the mouth
    AnimationPlayer Animation;           // plays while the monster clings

    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void AddNeeds(MonsterNeeds& needs) const;
};

class MovingMethodBaseStickingInstance;

struct StickingStatus final : public quastel::DefensiveModule {
    const Stick* Data = nullptr;
    Ref<Monster> monster;
    std::shared_ptr<MovingMethodBaseStickingInstance> movingMethodBase;
    std::shared_ptr<MovingMethodBase> normalMovingMethodBase;  // restored when the monster lets go
    std::shared_ptr<AnimationPlayer> Animation;
    Ref<quastel::Offensive> offensive;
    Ref<quastel::Defensive> target;
    float counter = 0;  // seconds to the next bite
    int HitCount = 0;   // blows until it lets go
    bool Clings = false;

    ~StickingStatus() override;
    void ClingTo(quastel::Defensive& victim);
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void UpdateBite(float dt);
    void Detach();
};

// --- Visible effects ---

// A hit stops a monster's clips for a moment, but not again within two seconds.
class HitFx : public quastel::WatchingDamageModule {
public:
    static constexpr float Duration = 0.3f;
    Ref<pellorin::Monster> monster;

    quastel::DamageTypes Calculate(quastel::DamageTypes input) override;
    void Update(float dt) override;
    bool Stops() const { return _counter > 0; }

private:
    float _counter = -3;
};

}  // namespace pellorin
