#pragma once

#include <vector>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "monsters/animation_player.h"
#include "monsters/moving_method.h"
#include "monsters/on_enable_callback.h"

// Modules of a monster's `Defensive`, which change hits or react to them.
namespace pellorin {

// A module in the data of a kind of monster. Each monster of the kind gets a copy.
class MonsterModule : public quastel::DefensiveModule {
public:
    // Each class implements it as `return std::make_shared<T>(*this);`.
    virtual std::shared_ptr<MonsterModule> Copy() const = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// After a hit, the monster takes no damage for a while.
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

// After Richter has eaten a toad, hits make poison fly off him, at most once a second.
class RichterToadBuff : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;

    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
};

// --- Dodging ---

// Data for a kind of monster that dodges: a sensor around the body notices the blow first.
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

// --- Counter-attacks ---

// How a monster strikes back.
struct CounterReact {
    std::string AnimationClipName;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>>
        OnEnableToCallback;  // notified by events in that clip
    std::shared_ptr<pellorin::Fx> Fx;
};

// While a clip shows the part at `Path`, hits do no damage, and the monster strikes back at once.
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

// Makes a monster cling to the victim that its attack has hit. It bites once a second, and lets go after
// `HitsToDisable` blows. This is the hit callback of the attack; each monster that clings has its own
// `StickingStatus`.
class Stick : public quastel::IHitCallback2 {
public:
    int DamagePerSeconds = 0;
    int HitsToDisable = 4;
    std::string OffsetPathInPrefabRoot;  // path of a marker at the monster's mouth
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
    int HitCount = 0;   // hits until the monster lets go
    bool Clings = false;

    ~StickingStatus() override;
    void ClingTo(quastel::Defensive& victim);
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void UpdateBite(float dt);
    void Detach();
};

// --- Visible effects ---

// A hit freezes a monster's animation for a moment, but not again within two seconds.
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
