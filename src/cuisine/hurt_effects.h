#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/damage_effects.h"

// What dishes make of the hits that the hero takes, and of enemies who can't defend themselves.
namespace pellorin {

// Takes the hit that would kill him, leaves him a last bit of health, and explodes. Who has no more than that
// isn't saved.
class LastLife : public quastel::DefensiveModule, public IEffect, public ICuisineUpdater {
public:
    explicit LastLife(std::string explosion);
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    void Equip(CuisineData& dish) override { Cuisine = &dish; }
    void Update(float dt, CuisineData&) override { _counter -= dt; }
    using quastel::DefensiveModule::Update;

private:
    Fx _explodeFx;
    float _counter = 0;  // seconds until it can save him again
};

// A part of the health that he loses becomes mana.
class HurtingToMana : public CuisineDefensiveHitCallback {
public:
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// Blows hurt who is stunned more, and wake him.
class StunHit : public IConditionOkeyOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx{"HitFx"};
};

}  // namespace pellorin
