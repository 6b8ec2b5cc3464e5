#pragma once

#include "combat/defensive_fx.h"
#include "combat/defensive_status.h"
#include "combat/hero_shields.h"
#include "combat/hurt_modules.h"
#include "framework/containers.h"
#include "hero/walking.h"

// Hits of older attackers on a hero with the older health. No stage uses it: in stages the hero takes hits
// like the monsters, by `defensive.h`.
namespace redev::quastel {

// Up to ten modules that change a hit one after the other.
class HurtPipeLineModules : public MutableNonAllocList<Ref<HurtPipeLineModule>> {
public:
    HurtPipeLineModules() : MutableNonAllocList(10) {}
    AttackResult Calculate(AttackResult result) const;
};

// Receives the hits on the hero. A hit passes his shield and the modules before it costs health. A blow
// throws him back, and for a moment he can't walk.
class HeroDefensive : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::DefensiveStatus> DefensiveStatus;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<quastel::ArrowsToMove> ArrowsToMove;
    HurtPipeLineModules HurtModules;
    float hurtStuckCooldown = 0.6f;  // seconds
    Ref<Shield2> Shield;             // may be null

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Hurt(const AttackResult& result) override;
    DamageTypes Scaler() const override { return DamageTypes::One; }
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Locomotion->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Locomotion->SetVelocity(velocity); }
    const RedevRadioData* HealthGauge() const override { return &DefensiveStatus->Gauge; }

private:
    void ThrowBack(Vec2 from);

    float _hurtCounter = 0;  // seconds until the hero can walk again
};

}  // namespace redev::quastel
