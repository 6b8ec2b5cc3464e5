#pragma once

#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "components/fx_manager.h"
#include "framework/fx_item.h"
#include "hero/walking.h"

// The hit boxes of the hero's weapons.
namespace redev::quastel {

class HeroManager;

// Stops the hero for a moment when his blow hits, so that the player feels it, and shows the effect of the
// hit. It is one of the damage modules of the attack.
class HitStuckFx : public WatchingDamageModule {
public:
    float hitStuckCooldown = quastel::DefensiveFx::kHitStop;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<quastel::HeroLookingTarget> HeroLookingTarget;  // disabled during the stop
    Ref<quastel::Offensive> Offensive;
    Ref<redev::FxManager> FxManager;  // the hit's effects; null if the attack's data has effects

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Update(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

    void Replace(const redev::FxManager& effects);
    // Uses the default effects for the strongest kind of damage.
    void ReplaceBy(const DamageTypes& damage);

private:
    // Seconds between two hit stops. Attacks with `HitStuck` in their data cause one at every hit.
    static constexpr float kHitStopCooldown = 3;

    float _counter = 0;  // seconds that are left of the stop
};

// Makes its object and all colliders below it a hit box. The code that creates a weapon's attack calls Setup.
class HeroMelee2 : public Component {
public:
    Ref<quastel::HitStuckFx> HitStuckFx;
    Ref<quastel::Offensive> Offensive;
    Ref<redev::FxManager> Fx;

    void Fields(FieldList& fields) override;
    void Start() override { Setup(); }
    void OnEnable() override;
    void Setup();
    void Bind(HeroManager& hero);
    // Called when a swing begins: shows its effects, which end by themselves.
    void Active(bool) {
        if (Fx) {
            Fx->Toggle(true);
        }
    }
};

// Shows bubbles at a blow under water.
class WaterSwingFx : public FxItem {
public:
    void Toggle(bool onOff) override;
};

}  // namespace redev::quastel
