#pragma once

#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "components/fx_manager.h"
#include "framework/fx_item.h"
#include "hero/walking.h"

// The hit boxes of the hero's weapons.
namespace redev::quastel {

class HeroManager;

// Stops the hero for a moment when his blow hits, so that players feel the hit. Also shows the effect of the
// hit. This is one of the damage modules of the attack.
class HitStuckFx : public WatchingDamageModule {
public:
    float hitStuckCooldown = quastel::DefensiveFx::kHitStop;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<quastel::HeroLookingTarget> HeroLookingTarget;  // disabled in a hit stop, so the hero can't aim then
    Ref<quastel::Offensive> Offensive;
    Ref<redev::FxManager> FxManager;  // the effects of a hit; null if `AttackData2` has them

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Update(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

    void Replace(const redev::FxManager& effects);
    // Uses the default effects for the kind of damage that is highest.
    void ReplaceBy(const DamageTypes& damage);

private:
    // Seconds between two hit stops. But attacks that have `HitStuck` in their data stop the hero at each
    // hit.
    static constexpr float kHitStopCooldown = 3;

    float _counter = 0;  // seconds until the hit stop ends
};

// Makes its object and all colliders below it the hit box of a weapon. The code that creates the weapon's
// attack calls Setup.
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
    // Called when a swing starts. Shows the effects of the swing, which end by themselves.
    void Active(bool) {
        if (Fx) {
            Fx->Toggle(true);
        }
    }
};

// Shows bubbles when the hero strikes under water.
class WaterSwingFx : public FxItem {
public:
    void Toggle(bool onOff) override;
};

}  // namespace redev::quastel
