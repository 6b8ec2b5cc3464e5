#pragma once

#include "combat/trigger_attack.h"
#include "cuisine/older/on_hits.h"

namespace redev::quastel {
class DamageModuleCounter;
}

// Dishes that reward patience: if the hero hasn't attacked for a while, his next blow is stronger.
namespace redev::quastel::dishes {

class EnableToAddDamageModulesToHero;

// Some time after the last blow of a certain kind, the next blow gets a bonus. Blows that hit at almost the
// same time get it, too, for example if one swing hits several enemies.
class Waiting : public HitModule {
public:
    DamageTypes DamageToAdd;
    Ref<FxManager> Cooled;  // shown while the bonus is ready
    float Cooldown;         // seconds without such a blow until the bonus is ready

    void Fields(FieldList& fields) override;
    void OnEnable() override { _counter = Cooldown; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;

protected:
    // Any blow with the flag `restarts` starts the wait again. Only blows that also have the flag `gains` get
    // the bonus.
    Waiting(Mark restarts, Mark gains, float sharpness, float cooldown);
    virtual void Landed(quastel::Defensive& /*target*/) {}  // called when a blow with the bonus lands
    TriggerAttack_2* Blast() const;  // the attack that the bonus's effect starts, or null

private:
    Mark _restarts, _gains;
    float _counter = 0;              // seconds until the bonus is ready
    float _deactivatingCounter = 0;  // seconds until the bonus is over
};

class SharpnessBlade2 : public Waiting, public IDescribeForUI {
public:
    SharpnessBlade2()
        : Waiting(&AttackData::CanTriggerMeleeWeaponEffort, &AttackData::CanTriggerMeleeWeaponEffort, 30, 4) {
    }
    DamageTypes CalculateForUI(DamageTypes input) override { return input; }
    void Describe(std::string& text) const override;
};
class SharpnessBlade_Arrow : public Waiting, public IDescribeForUI {
public:
    SharpnessBlade_Arrow()
        : Waiting(&AttackData::CanTriggerRangeWeaponEffort, &AttackData::CanTriggerRangeWeaponEffort, 3, 4) {}
    void Describe(std::string& text) const override;
};
class SharpnessBlade_Magic : public Waiting, public IDescribeForUI {
public:
    SharpnessBlade_Magic()
        : Waiting(&AttackData::CanTriggerMagicWeaponEffort, &AttackData::CanTriggerMagicWeaponEffort, 3, 4) {}
    void Describe(std::string& text) const override;
};
// The blow also leaves a wound that bleeds.
class SharpnessBlade_Bleed : public Waiting {
public:
    std::shared_ptr<redev::DotData> DotData;

    SharpnessBlade_Bleed()
        : Waiting(&AttackData::isDagger, &AttackData::CanTriggerMeleeWeaponEffort, 30, 1) {}
    void Fields(FieldList& fields) override;

protected:
    void Landed(quastel::Defensive& target) override;
};

// The older version of Waiting: after a hit it removes the modules of a whole object from the hero for a
// while.
class SharpnessBlade : public Component {
public:
    Ref<dishes::EnableToAddDamageModulesToHero> EnableToAddDamageModulesToHeroDamage;
    Ref<quastel::DamageModuleCounter> DamageModuleCounter;
    Ref<FxManager> ActiveHint;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Activate(); }
    void Update(float dt) override;
    void OnDisable() override { Deactivate(); }

private:
    void Activate();
    void Deactivate();

    float _counter = 0, _deactivatingCounter = 0;  // seconds
};

// A hit sets off a volley of water arrows, but not too often.
class CrabwaterArrowbuff : public OnHit, public IDescribeForUI {
public:
    float Cooldown = 3;       // seconds
    float Counter = -1;       // seconds left of the cooldown
    Ref<FxManager> FxCooled;  // shown while the bonus is ready
    Ref<FxManager> FxActive;  // fires the arrows

    void Fields(FieldList& fields) override;
    void Start() override { Counter = -1; }
    void Update(float dt) override;
    void Describe(std::string& text) const override;
    Offensive* OffensiveBullet() const;  // the attacker of the arrows

protected:
    void Act(quastel::Defensive& target) override;
};

}  // namespace redev::quastel::dishes
