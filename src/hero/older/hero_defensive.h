#pragma once

#include "combat/defensive_fx.h"
#include "combat/defensive_status.h"
#include "combat/hero_shields.h"
#include "combat/hurt_modules.h"
#include "framework/containers.h"
#include "hero/walking.h"

// Receives the hits of older attackers on a hero with the older kind of health. No stage uses it. In stages
// the hero uses `defensive.h`, like the monsters.
namespace redev::quastel {

// Up to ten modules, which change a hit one after the other.
class HurtPipeLineModules : public MutableNonAllocList<Ref<HurtPipeLineModule>> {
public:
    HurtPipeLineModules() : MutableNonAllocList(10) {}
    AttackResult Calculate(AttackResult result) const;
};

// Receives the hits on the hero. His shield and the modules change a hit before he loses health. A blow
// pushes him back, and for a moment he can't walk.
class HeroDefensive : public Component, public IDefensive {
public:
    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    Ref<redev::Locomotion> Locomotion;
    Ref<quastel::DefensiveStatus> DefensiveStatus;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<quastel::ArrowsToMove> ArrowsToMove;
    HurtPipeLineModules HurtModules;
    float hurtStuckCooldown = 0.6f;  // seconds for which the hero can't walk after a blow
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
