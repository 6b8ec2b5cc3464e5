#pragma once

#include "components/fx_pool.h"
#include "cuisine/dish_parts.h"

namespace pellorin {

// Takes whole hits in the hero's place as long as it has enough value left; the first that is too strong
// breaks it, and what it couldn't take goes through. Of a dish it is full whenever that works.
class Shield : public quastel::DefensiveModule,
               public quastel::IShield,
               public IEffect,
               public ICuisineUpdater,
               public ICuisineUnequiper {
public:
    float Value = 0;
    std::shared_ptr<Fx> ShieldActiveFx, BreakFx;  // on the hero: a hit was taken, or was too strong

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    float GetShieldValue() const override { return Value; }
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData&) override { Value = 0; }
    using quastel::DefensiveModule::Update;
};

}  // namespace pellorin
