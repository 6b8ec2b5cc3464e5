#pragma once

#include "combat/hurt_modules.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/speeds.h"

// Dishes for players who strike in a certain rhythm.
namespace redev::quastel::dishes {

class EnableToAddDamageModulesToHero;

// Counts the hits whose damage was applied.
class DamageModuleCounterHitCallback : public WatchingDamageModule {
public:
    int Count = 0;
    void HitCallback(const AttackFormulaBelt& /*belt*/) override { ++Count; }
};

// If two melee blows of different weapons hit at almost the same time, the second one does more damage.
// `DamageModuleCounter` counts the hits. It must run before this module, which checks whether the current hit
// is the second one.
class DoubleHit : public HitModule, public IDescribeForUI {
public:
    static DoubleHit* Instance() { return _instance.Get(); }

    Ref<quastel::DamageModuleCounter> DamageModuleCounter;
    float TargetDps = 1.2f;
    float ReducingDuration = 0.3f;  // greatest time between two hits that count together, in seconds
    // modules that raise the damage of the second blow even more
    std::vector<Ref<Pipeline2BeltFloat>> ScalerPipeline;

    void Fields(FieldList& fields) override;
    void Start() override { _instance = *this; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Describe(std::string& text) const override;

private:
    static inline Ref<DoubleHit> _instance;
    float Boost() const;

    float _counter = 0;  // seconds until the number of hits is reset to 0
    Ref<Offensive> _last;
};

class DoubleHitImprovedDamage : public Pipeline2BeltFloat {
public:
    float Scaler = 1.5f;
    float Calculate(float input) override { return Scaler * input; }
};

// Improves `DoubleHit`: the second blow does much more damage. In return, all melee blows of the hero are
// slower.
class DoubleHitImproved : public SpeedNode, public IDescribeForUI {
public:
    static DoubleHitImproved* Instance() { return _instance.Get(); }

    Ref<dishes::DoubleHitImprovedDamage> DoubleHitImprovedDamage;
    float DpsScaler = 1.5f;
    float Scaler = 0.7f;  // factor for the speed of the hero's blows
    Ref<FxManager> FxHit;

    DoubleHitImproved();
    void Fields(FieldList& fields) override;
    void OnEnable() override { _instance = *this; }
    void Update(float dt) override;
    void OnDisable() override;
    float Calculate(float input) override { return Scaler * input; }
    void Describe(std::string& text) const override;

private:
    static inline Ref<DoubleHitImproved> _instance;  // null if none is enabled
};

// Turns the hit stop off: the hero is no longer stopped for a moment when he hits something.
class CanclingHitStuck : public Pipeline2BeltBool {
public:
    bool Calculate(bool /*input*/) override { return false; }
};

// Melee blows add stacks. The more stacks there are, the faster the hero strikes, and the less damage each
// blow does.
class StarBurstStream : public SpeedNode, public IDescribeForUI {
public:
    float Stacks = 0;
    int StackMax = 10;
    float MaxScaler = 2;               // factor for the speed of the hero's blows, with all stacks
    float LosingStackDuration = 0.5f;  // seconds from the loss of one stack to the next loss
    Ref<dishes::FxRate> FxRate;
    Ref<dishes::CanclingHitStuck> CanclingHitStuck;
    Ref<dishes::EnableToAddDamageModulesToHero> EnableToAddDamageModulesToHero;

    StarBurstStream();
    void Fields(FieldList& fields) override;
    void OnEnable() override {}  // does nothing, because Update adds the effect as soon as the hero exists
    void Update(float dt) override;
    void OnDisable() override;
    float Calculate(float input) override { return (1 + (MaxScaler - 1) * Fullness()) * input; }
    void Describe(std::string& text) const override;
    float Fullness() const;

private:
    void Bind();

    float _counter = 0;  // seconds until the next stack is lost
};

class StarBurstStreamDamageScaler : public HitModule {
public:
    Ref<dishes::StarBurstStream> StarBurstStream;

    void Fields(FieldList& fields) override { fields.Add("StarBurstStream", StarBurstStream); }
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;
};

}  // namespace redev::quastel::dishes
