#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

namespace pellorin {

class RaisingShield;
class ShieldBlockedCallback;

// How much damage the shields in the hero's hands have taken. A dish adds this value to the damage that the
// hero does, and then resets it to 0.
struct ShieldSmash {
    static inline float Charge = 0;
};

// Absorbs hits on the hero completely while its value is high enough. If a hit is stronger than this value,
// the shield breaks, and the hero takes the rest of the damage. A shield that comes from a dish is filled up
// in each frame in which the dish's conditions are met.
class Shield : public quastel::DefensiveModule,
               public quastel::IShield,
               public IEffect,
               public ICuisineUpdater,
               public ICuisineUnequiper {
public:
    float Value = 0;
    // effects on the hero: when a hit was absorbed, and when the shield breaks
    std::shared_ptr<Fx> ShieldActiveFx, BreakFx;
    bool ShieldRevenge = false;  // true: absorbed damage is added to `ShieldSmash::Charge`
    // called each time that a hit was absorbed
    std::vector<std::shared_ptr<ShieldBlockedCallback>> HitCallbacks;
    // the shield that the hero holds, which has the sounds; null for a dish's shield
    const RaisingShield* Raise = nullptr;

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    float GetShieldValue() const override { return Value; }
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override { Value = 0; }
    using quastel::DefensiveModule::Update;
};

// A shield whose value is the number of the dish's stacks times `ShieldPerStacks`.
class GainShieldByStacks : public Shield {
public:
    int ShieldPerStacks = 1;

    void Update(float dt, CuisineData& dish) override;
    using quastel::DefensiveModule::Update;
};

// A shield that gets stronger with each hit by the hero, and loses strength over time. The dish must have it
// in two lists: `Effects` and `OffensiveHitCallbacksWhenConditionOkay`.
class GainShield : public Shield, public IHitCallbackWhenConditionOkay {
public:
    // How many points each hit adds while the dish's conditions are met. The shield never gets more points
    // than the dish's first value (`GetValueByLevel`).
    int Count;
    int ShieldPerSecond;  // how much the shield loses each second

    GainShield(int count, int lossPerSecond) : Count(count), ShieldPerSecond(lossPerSecond) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override {}  // a new dish also unequips this one, but the shield must stay
    using quastel::DefensiveModule::Update;

private:
    float _counter = 0;  // seconds until the shield loses strength again
};

}  // namespace pellorin
