#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"

// Modules of the hero's defender, which act on the hits that he receives.
namespace redev::quastel {

// Counts the hits on the defender, including those without damage.
class DamageModuleCounter : public WatchingDamageModule {
public:
    int Count = 0;
    DamageTypes Calculate(DamageTypes input) override {
        ++Count;
        return input;
    }
};

// Makes the hero untouchable for a moment after each hit that wasn't blocked.
class HeroUntouchableCounter : public DamageModule {
public:
    static constexpr float kEasyModeExtraTime = 2;  // additional seconds in the easy mode

    Ref<FxManager> fxManager;
    float Duration = 0.5f;  // seconds for which the hero is untouchable
    float counter = 0;      // seconds until the hero can be hit again

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;

private:
    bool _lastHurt = false;
};

// Shows an effect for some seconds after the hero has lost health.
class ActiveWhenHeroHitCallback : public WatchingDamageModule {
public:
    float Cooldown = 2;  // seconds for which the effect is shown
    Ref<FxManager> ActiveFx;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    float _counter = 0;
};

// Shows an effect for some seconds after a hit. If the hero is hit again during this time, the effect is
// shown once more afterwards.
class ActiveWhenHeroHurt : public Component {
public:
    Ref<DamageModuleCounter> HurtPipeLineModule;
    float Cooldown = 2;  // seconds for which the effect is shown
    Ref<FxManager> ActiveFx;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

private:
    float _counter = 0;
};

// --- For the older HeroDefensive ---

class HurtPipeLineModule : public Component {
public:
    virtual AttackResult Calculate(AttackResult result) = 0;
};

// Removes all damage from a hit. No stage uses this class.
class AbsorbAll : public HurtPipeLineModule {
public:
    AttackResult Calculate(AttackResult result) override {
        result.Damage = {};
        return result;
    }
};

// No stage uses it.
class HurtPipeLineModuleEmpty : public HurtPipeLineModule {
public:
    AttackResult Calculate(AttackResult result) override { return result; }
};

}  // namespace redev::quastel
