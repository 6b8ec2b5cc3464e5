#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

namespace pellorin {

class RaisingShield;
class ShieldBlockedCallback;

// The damage that the shields in the hero's hands have taken, until a dish turns it into damage by the hero.
struct ShieldSmash {
    static inline float Charge = 0;
};

// Takes whole hits in the hero's place as long as it has enough value left. The first hit that is too strong
// breaks it, and the rest of that hit goes through. A dish's shield is full whenever the dish works.
class Shield : public quastel::DefensiveModule,
               public quastel::IShield,
               public IEffect,
               public ICuisineUpdater,
               public ICuisineUnequiper {
public:
    float Value = 0;
    std::shared_ptr<Fx> ShieldActiveFx, BreakFx;  // on the hero: a hit was taken, or was too strong
    bool ShieldRevenge = false;                   // what it takes charges the smash
    std::vector<std::shared_ptr<ShieldBlockedCallback>> HitCallbacks;  // answer the hits that it takes
    const RaisingShield* Raise = nullptr;  // the raised shield that it belongs to, with its sounds

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    float GetShieldValue() const override { return Value; }
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override { Value = 0; }
    using quastel::DefensiveModule::Update;
};

// As strong as the dish's charges.
class GainShieldByStacks : public Shield {
public:
    int ShieldPerStacks = 1;

    void Update(float dt, CuisineData& dish) override;
    using quastel::DefensiveModule::Update;
};

// A shield that hits build up, and that wears off with time. It is a dish's effect and one of its callbacks
// at once.
class GainShield : public Shield, public IHitCallbackWhenConditionOkay {
public:
    int Count;            // added with each hit for which the dish works; the dish's number is the limit
    int ShieldPerSecond;  // that is lost

    GainShield(int count, int lossPerSecond) : Count(count), ShieldPerSecond(lossPerSecond) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override {}  // eating something else takes none of it
    using quastel::DefensiveModule::Update;

private:
    float _counter = 0;  // seconds to the next loss
};

}  // namespace pellorin
