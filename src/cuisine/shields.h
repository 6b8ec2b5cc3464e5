#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

namespace pellorin {

class RaisingShield;
class ShieldBlockedCallback;

// The damage that the shields in the hero's hands have taken, until a dish adds it to the damage of the hero.
struct ShieldSmash {
    static inline float Charge = 0;
};

// Absorbs whole hits for the hero as long as its value is high enough. A hit that is too strong breaks the
// shield, and the rest of its damage reaches the hero. While a dish with a shield is active, its shield is
// filled again in each frame.
class Shield : public quastel::DefensiveModule,
               public quastel::IShield,
               public IEffect,
               public ICuisineUpdater,
               public ICuisineUnequiper {
public:
    float Value = 0;
    std::shared_ptr<Fx> ShieldActiveFx, BreakFx;  // on the hero: a hit was absorbed; the shield broke
    bool ShieldRevenge = false;                   // absorbed damage is added to ShieldSmash
    std::vector<std::shared_ptr<ShieldBlockedCallback>> HitCallbacks;  // called at each absorbed hit
    const RaisingShield* Raise = nullptr;  // the weapon's shield, which has the sounds; null for dishes

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    float GetShieldValue() const override { return Value; }
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override { Value = 0; }
    using quastel::DefensiveModule::Update;
};

// A shield whose value is the number of the dish's charges times `ShieldPerStacks`.
class GainShieldByStacks : public Shield {
public:
    int ShieldPerStacks = 1;

    void Update(float dt, CuisineData& dish) override;
    using quastel::DefensiveModule::Update;
};

// A shield that grows with the hero's hits, and shrinks over time. It is an effect of the dish and one of its
// callbacks at once.
class GainShield : public Shield, public IHitCallbackWhenConditionOkay {
public:
    // Value that is added with each hit while the dish is active. The dish's number is the limit.
    int Count;
    int ShieldPerSecond;  // value that is lost each second

    GainShield(int count, int lossPerSecond) : Count(count), ShieldPerSecond(lossPerSecond) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override {}  // the shield keeps its value when the hero eats something else
    using quastel::DefensiveModule::Update;

private:
    float _counter = 0;  // seconds until the next loss
};

}  // namespace pellorin
