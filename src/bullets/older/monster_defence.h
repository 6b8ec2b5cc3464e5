#pragma once

#include "combat/damage_modules.h"
#include "combat/defensive_fx.h"
#include "combat/defensive_status.h"
#include "framework/locomotion.h"

// How older monsters take damage. `Defensive` passes each hit on to a DefensiveStatus, which has the health.
// It isn't the class `quastel::Defensive`, which newer monsters use.
namespace redev::quastel::monsters {

class Defensive : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciver;
    const quastel::Faction* Side = nullptr;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::DefensiveStatus> DefensiveStatus;
    Ref<DefensiveFx> defensiveFx;
    AttackResult Result;  // the result of the last hit

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;

    DamageTypes Scaler() const override { return DefensiveStatus->DamageScaler; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return DamageReciver.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Locomotion ? Locomotion->Velocity() : Vec3(); }
    void SetVelocity(Vec3 velocity) override;
    const RedevRadioData* HealthGauge() const override { return &DefensiveStatus->Gauge; }
};

// A shield of water around a crab. It reduces the first hit to 1 damage, and disappears after three hits. All
// hits within one second count as one.
class CrabWaterShield : public DamageModule {
public:
    Ref<FxManager> Fx;
    int Health = 3;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx).Add("Health", Health); }
    void Update(float dt) override { counter -= dt; }

    void Toggle(bool on);
    bool Active() const { return Health > 0; }
    DamageTypes Calculate(DamageTypes damage) override;
    DamageTypes CalculateForUI(DamageTypes damage) override;

private:
    void Hurt();

    float counter = 0;  // seconds until the next hit counts
};

class Crab : public Component {
public:
    Ref<CrabWaterShield> FxWaterShield;
    bool WaterShieldAvailible = false;

    void Fields(FieldList& fields) override { fields.Add("FxWaterShield", FxWaterShield); }
    void OnEnable() override { WaterShieldAvailible = true; }
    void Start() override { FxWaterShield->Toggle(false); }
};

// Adds a damage module to a monster when its health is low.
class AddModuleWhenHealhLessThan : public Component {
public:
    float HealhThreshold = 0.3f;  // fraction of the full health
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DamageModules> DamageModules;  // the list to which the module is added
    bool Availible = false;
    Ref<quastel::DamageModule> DamageModule;
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// Components without code: a template has one of them to mark its kind.
class Slime : public Component {};
class MonsterCreator : public Component {};

}  // namespace redev::quastel::monsters
