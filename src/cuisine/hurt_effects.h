#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/damage_effects.h"

// Effects of dishes on hits that the hero takes, and on stunned enemies.
namespace pellorin {

// Prevents the hit that would kill the hero: he keeps 1 health, and an explosion follows. It only works if he
// has more than 1 health. So it saves him once, unless he heals before the next deadly hit. There is only one
// object of this class.
class LastLife : public IEffect, public ICuisineCondition, public ICuisineUpdater {
public:
    static const std::shared_ptr<LastLife> Instance;

    LastLife();
    bool Okay(CuisineData& dish) override;
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData&) override { _counter -= dt; }
    // Returns the remaining damage.
    quastel::DamageTypes Save(quastel::DamageTypes damage, quastel::Defensive& hero);

private:
    Fx _explodeFx;
    float _counter = 0;  // seconds until the dish can save the hero again
};

// --- On every hit, see PassDishes ---

// Reduces the damage of a hit on the hero: the more health he has lost, the more.
quastel::DamageTypes RelievePain(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                 quastel::Defensive& hero);
quastel::DamageTypes SaveLastLife(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                  quastel::Defensive& hero);

// Reduces each hit by a percentage, which goes from the dish's number to `ToPercent` while `By` goes from 0
// to 1. No dish has this effect.
class IncreaseResistances : public quastel::DefensiveModule,
                            public IEffect,
                            public ICuisineUpdater,
                            public IColoredDescriber {
public:
    std::shared_ptr<const pellorin::By> By;
    int ToPercent;

    IncreaseResistances(std::shared_ptr<const pellorin::By> by, int toPercent)
        : By(std::move(by)), ToPercent(toPercent) {}
    void Equip(CuisineData& dish) override { Cuisine = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;
    using ICuisineUpdater::Update;
    using quastel::DefensiveModule::Update;
};

// Does nothing: only its description says that it keeps monsters away. No dish has it.
class DistractEnemies : public IEffect, public IColoredDescriber {
public:
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }
};

// A part of the health that the hero loses becomes mana.
class HurtingToMana : public CuisineDefensiveHitCallback {
public:
    static const std::shared_ptr<HurtingToMana> Instance;

    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Restore(float mana, CuisineData& dish, quastel::Defensive& hero);  // also shows an effect

private:
    DishHitFx _fx{"Fx"};
};

// While the dish has charges, electric hits sometimes stun.
class StunWithElectricHit : public Effect, public quastel::IHitCallback2 {
public:
    int ChanceInPercent = 20;
    float StunDuration = 0.5f;  // seconds

    StunWithElectricHit() : Effect("HitFx") {}
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {ChanceInPercent, StunDuration}; }

protected:
    quastel::DamageTypes Execute(quastel::DamageTypes damage, quastel::Defensive&, CuisineData&) override {
        return damage;
    }
};

// A stunned target takes more damage from the hero's blows, but the first blow that hits also wakes it.
class StunHit : public IConditionOkeyOffensivePipeNode, public IHitCallbackWhenConditionOkay {
public:
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx{"HitFx"};
};

}  // namespace pellorin
