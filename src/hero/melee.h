#pragma once

#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "components/fx_manager.h"
#include "framework/fx_item.h"
#include "hero/walking.h"

// The hit boxes of the hero's weapons.
namespace redev::quastel {

class HeroManager;

// Stops the hero for a moment when his blow lands, so that the player feels it, and shows the hit's effect.
// The attack that it serves runs it among its damage modules.
class HitStuckFx : public WatchingDamageModule {
public:
    float hitStuckCooldown = quastel::DefensiveFx::kHitStop;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<quastel::HeroLookingTarget> HeroLookingTarget;  // doesn't turn meanwhile
    Ref<quastel::Offensive> Offensive;
    Ref<redev::FxManager> FxManager;  // its own copy; none for attacks whose record brings effects along

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Update(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

    void Replace(const redev::FxManager& effects);
    // By the usual effects of hits, for the strongest kind of damage.
    void ReplaceBy(const DamageTypes& damage);

private:
    static constexpr float kBetween = 3;  // seconds between two stops of an attack that has none of its own

    float _counter = 0;  // seconds that are left of the stop
};

// Turns its object and all colliders below it into a hit box. The code that makes a weapon's attack calls
// Setup.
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
    // A swing begins: shows its effects, which end by themselves.
    void Active(bool) {
        if (Fx) {
            Fx->Toggle(true);
        }
    }
};

// A blow under water leaves bubbles.
class WaterSwingFx : public FxItem {
public:
    void Toggle(bool onOff) override;
};

}  // namespace redev::quastel
