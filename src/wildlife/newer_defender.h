#pragma once

#include "combat/defensive.h"
#include "combat/defensive_status.h"
#include "wildlife/creature_utility.h"

// An animal that both older and newer attacks can hit has two kinds of health. The newer one decides whether
// it lives.
namespace redev::quastel {

// Receives older attacks, which have no effect on it. Not used by any animal.
class DefensiveData : public Entity, public IDefensive {
public:
    DamageTypes Weakness;
    Ref<host::Collider> Receiver;
    const quastel::Faction* Side = nullptr;
    Vec3 Speed;

    DamageTypes Scaler() const override { return Weakness; }
    void Hurt(const AttackResult&) override {}
    host::Collider* Collider() const override { return Receiver.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Speed; }
    void SetVelocity(Vec3 velocity) override { Speed = velocity; }
};

// Copies the health from the newer `Defensive` to the older `DefensiveStatus`, so that older code also
// notices the damage.
class OldSync : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DefensiveStatus> DefensiveStatus;

    void Fields(FieldList& fields) override;
    void Update(float) override { DefensiveStatus->Gauge.value = Defensive->CurrentHealth.value; }
};

// For an animal that newer attacks can hit: passes their hits to the animal, and copies the health. Not used
// by any animal.
class DefensiveToCreatureUtilityHealth : public Component {
public:
    Ref<quastel::CreatureUtility> CreatureUtility;
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
