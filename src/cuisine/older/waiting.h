#pragma once

#include "combat/trigger_attack.h"
#include "cuisine/older/on_hits.h"

namespace redev::quastel {
class DamageModuleCounter;
}

// Dishes for patient players: if the hero hasn't attacked for some time, his next blow does more damage.
namespace redev::quastel::dishes {

class EnableToAddDamageModulesToHero;

// If the hero makes no blow of a certain kind for `Cooldown` seconds, the next one does additional damage to
// all enemies that it hits.
class Waiting : public HitModule {
public:
    DamageTypes DamageToAdd;
    Ref<FxManager> Cooled;  // visible while the next blow gets additional damage
    float Cooldown;         // seconds without a blow of this kind until the next one gets additional damage

    void Fields(FieldList& fields) override;
    void OnEnable() override { _counter = Cooldown; }
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;

protected:
    // Each blow with the flag `restarts` starts the waiting time again. Only blows that also have the flag
    // `gains` get additional damage.
    Waiting(Mark restarts, Mark gains, float sharpness, float cooldown);
    // Called when a blow with additional damage hits.
    virtual void OnBonusHit(quastel::Defensive& /*target*/) {}
    TriggerAttack_2* Blast() const;  // returns the attack that the effect starts, or null

private:
    Mark _restarts, _gains;
    float _counter = 0;              // seconds until the next blow gets additional damage
    float _deactivatingCounter = 0;  // seconds in which the blow's further hits also get the bonus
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
// The blow that does additional damage also makes its target bleed.
class SharpnessBlade_Bleed : public Waiting {
public:
    std::shared_ptr<redev::DotData> DotData;

    SharpnessBlade_Bleed()
        : Waiting(&AttackData::isDagger, &AttackData::CanTriggerMeleeWeaponEffort, 30, 1) {}
    void Fields(FieldList& fields) override;

protected:
    void OnBonusHit(quastel::Defensive& target) override;
};

// An older version of Waiting. It adds several damage modules to the hero's attacks. After a hit it removes
// them for some seconds.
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

    // `_counter`: seconds until the damage modules are added again. `_deactivatingCounter`: seconds until
    // they are removed after a hit.
    float _counter = 0, _deactivatingCounter = 0;
};

// When the hero hits something, starts a volley of water arrows. Then there is a cooldown.
class CrabwaterArrowbuff : public OnHit, public IDescribeForUI {
public:
    float Cooldown = 3;       // cooldown in seconds
    float Counter = -1;       // seconds until the next volley is possible
    Ref<FxManager> FxCooled;  // visible while a volley is possible
    Ref<FxManager> FxActive;  // shoots the arrows

    void Fields(FieldList& fields) override;
    void Start() override { Counter = -1; }
    void Update(float dt) override;
    void Describe(std::string& text) const override;
    Offensive* OffensiveBullet() const;  // returns the component with the arrows' damage, or null

protected:
    void Act(quastel::Defensive& target) override;
};

}  // namespace redev::quastel::dishes
