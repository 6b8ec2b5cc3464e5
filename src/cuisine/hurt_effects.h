#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/damage_effects.h"

// Effects of dishes on hits that hurt the hero, and on stunned enemies.
namespace pellorin {

// Prevents the hit that would kill the hero. He keeps 1 health, and there is an explosion. This only works if
// he has more than 1 health. So it saves him only once, unless he is healed before the next such hit. There
// is only one object of this class.
class LastLife : public IEffect, public ICuisineCondition, public ICuisineUpdater {
public:
    static const std::shared_ptr<LastLife> Instance;

    LastLife();
    bool Okay(CuisineData& dish) override;
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData&) override { _counter -= dt; }
    // If the hit would kill the hero, saves him and returns no damage. Otherwise returns `damage` unchanged.
    quastel::DamageTypes Save(quastel::DamageTypes damage, quastel::Defensive& hero);

private:
    Fx _explodeFx;
    float _counter = 0;  // seconds until the dish can save the hero again
};

// --- On every hit, see ApplyDishes ---

// Returns the reduced damage of a hit on the hero. The more health he has lost, the less damage the hit does.
quastel::DamageTypes RelievePain(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                 quastel::Defensive& hero);
quastel::DamageTypes SaveLastLife(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                  quastel::Defensive& hero);

// Reduces the damage of each hit by a percentage. While `By` rises from 0 to 1, the percentage changes from
// the dish's first value to `ToPercent`. No dish uses it.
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

// Has no effect. Its description says that it keeps monsters away. No dish uses it.
class DistractEnemies : public IEffect, public IColoredDescriber {
public:
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }
};

// When the hero loses health, he gets a part of it as mana.
class HurtingToMana : public CuisineDefensiveHitCallback {
public:
    static const std::shared_ptr<HurtingToMana> Instance;

    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    // adds the mana, and shows an effect
    void Restore(float mana, CuisineData& dish, quastel::Defensive& hero);

private:
    DishHitFx _fx{"Fx"};
};

// While the dish has stacks, electric hits sometimes stun the target.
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

// The hero's blows do more damage to a stunned target. The first blow that hits also ends the stun.
class StunHit : public IConditionOkeyOffensivePipeNode, public IHitCallbackWhenConditionOkay {
public:
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx{"HitFx"};
};

}  // namespace pellorin
