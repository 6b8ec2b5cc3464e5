#pragma once

#include <vector>

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "monsters/animation_player.h"
#include "monsters/moving_method.h"
#include "monsters/on_enable_callback.h"

// Modules for a monster's `Defensive`. They change hits or react to them.
namespace pellorin {

// A module in the data of a kind of monster. Each monster of this kind gets a copy.
class MonsterModule : public quastel::DefensiveModule {
public:
    // Each derived class T implements this as `return std::make_shared<T>(*this);`.
    virtual std::shared_ptr<MonsterModule> Copy() const = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// After a hit, the monster takes no damage for a while.
class DamageImmunityWhenGetHurt : public MonsterModule {
public:
    float Duration = 0;  // seconds after a hit in which the monster takes no damage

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

// While the drone boss's barrier is up, hits cause almost no damage and show sparks.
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

// After Richter has eaten a toad, each hit makes poison fly from him, but at most once a second.
class RichterToadBuff : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;

    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
};

// --- Dodging ---

// Data for monsters that dodge. A sensor around the monster's body notices a blow before it reaches the body.
struct DodgeSensor {
    std::string Path;  // path of the sensor, relative to the animated object
    std::string AnimationClipName;
    int Cooldown = 0;  // seconds between two dodges
    std::shared_ptr<pellorin::Fx> Fx;
    Vec2 FxOffset;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;

    void AddNeeds(MonsterNeeds& needs) const;
};

// A module for the sensor of a monster that dodges. Hits on the sensor cause no damage.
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

// How a monster strikes back after a hit.
struct CounterReact {
    std::string AnimationClipName;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>>
        OnEnableToCallback;  // called by events in that clip
    std::shared_ptr<pellorin::Fx> Fx;
};

// While a clip shows the part at `Path`, hits cause no damage, and the monster strikes back at once.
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

// The hit callback of an attack with which a monster clings to its victim. The monster bites once a second,
// and lets go after it has been hit `HitsToDisable` times. Each monster that clings has its own
// `StickingStatus`.
class Stick : public quastel::IHitCallback2 {
public:
    int DamagePerSeconds = 0;
    int HitsToDisable = 4;
    std::string OffsetPathInPrefabRoot;  // path of an object that marks the monster's mouth
    AnimationPlayer Animation;           // plays while the monster clings to its victim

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
    float counter = 0;  // seconds until the next bite
    int HitCount = 0;   // how many more hits the monster takes before it lets go
    bool Clings = false;

    ~StickingStatus() override;
    void ClingTo(quastel::Defensive& victim);
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void UpdateBite(float dt);
    void Detach();
};

// --- Visible effects ---

// A hit stops a monster's animation for a moment. Hits in the next two seconds don't stop it again.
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

// Lets a monster's figure flinch from each blow, whatever the monster is doing. The monster itself stays
// where it is, because the weapon decides how far a blow pushes it.
class Flinch : public quastel::DefensiveModule {
public:
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Update(quastel::Defensive&, float dt) override { _counter -= dt; }

private:
    float _counter = 0;  // seconds until the next hit can make the monster flinch
};

}  // namespace pellorin
