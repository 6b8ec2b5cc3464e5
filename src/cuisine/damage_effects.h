#pragma once

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "framework/text.h"

// Effects of dishes on the damage of the hero's hits. Effects that add go to the head of an attack's nodes,
// those that multiply to the end, so that all that was added is multiplied too. Numbers of a dish follow its
// level from hit to hit.
namespace pellorin {

// Something of the dish's asset that flashes where a hit lands. Nothing happens if the asset lacks it.
class DishHitFx {
public:
    explicit DishHitFx(std::string path) : _path(std::move(path)) {}
    void Launch(const CuisineData& dish, const quastel::Defensive& target);

private:
    std::string _path;
    std::shared_ptr<Fx> _fx;
};

// A node of the hero's attacks, for a dish's effects. It asks the dish itself whether the hit counts.
class Effect : public IEffect,
               public ICuisineUpdater,
               public quastel::IOffensivePipeNode,
               public IColoredDescriber {
public:
    std::shared_ptr<quastel::DefensiveModule> IDefensiveModule;  // that it gives the hero, in a pair

    void Equip(CuisineData& dish) override { Cuisine = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }

protected:
    explicit Effect(std::string hitFxPath) : HitFx(std::move(hitFxPath)) {}
    virtual quastel::DamageTypes Execute(quastel::DamageTypes damage, quastel::Defensive& defensive,
                                         CuisineData& dish) = 0;

    CuisineData* Cuisine = nullptr;  // set when the dish first lies in the stomach
    DishHitFx HitFx;
};

// --- On every hit ---

// The steps of a hit at which dishes act that aren't among an attack's nodes.
enum class HitStep {
    Bare,  // on what the attack's record says
    BeforeNodes,
    AfterNodes,
    Last,  // after the hero's shields have taken their part
};
// Lets each of these dishes act. A dish itself checks whether it is eaten, and whether the hit is for it.
quastel::DamageTypes PassDishes(HitStep step, quastel::DamageTypes damage, quastel::Offensive& offensive,
                                quastel::Defensive& defensive);

// --- More ---

// Marks effects that count together when menus recommend dishes for quick blows.
class IIncreaseAttackingSpeed {
public:
    virtual ~IIncreaseAttackingSpeed() = default;
};

// Adds a whole number. Among a dish's nodes it acts whenever these do. A moment after the last hit that it
// has made stronger, the dish loses its charges.
class AddDamage : public Effect, public IConditionOkeyOffensivePipeNode, public IRecommendingScore {
public:
    int Index;  // of the dish's number

    explicit AddDamage(int index = 0, std::string hitFxPath = "HitFx")
        : Effect(std::move(hitFxPath)), Index(index) {}
    using Effect::Calculate;
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;
    bool IsInsertingToHead() const override { return true; }
    void Update(float dt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;

protected:
    quastel::DamageTypes Execute(quastel::DamageTypes damage, quastel::Defensive& defensive,
                                 CuisineData& dish) override;

private:
    float _cooldown = 0;  // seconds
};

class Add : public IConditionOkeyOffensivePipeNode, public IRecommendingScore {
public:
    explicit Add(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

private:
    DishHitFx _hitFx;
};

// --- Times more ---

class IncreaseDamage : public Effect, public IRecommendingScore {
public:
    IncreaseDamage() : Effect("HitFx") {}
    int RecommendingScore(CuisineData& dish) const override;
    std::string DescriptionTemplate() const override;

protected:
    virtual float Percent(CuisineData& dish) const;
    quastel::DamageTypes Execute(quastel::DamageTypes damage, quastel::Defensive& defensive,
                                 CuisineData& dish) override;
};

// The more health the hero has lost, the more; the dish's level doesn't count.
class IncreaseDamageBerserkerRecipe : public IncreaseDamage {
public:
    explicit IncreaseDamageBerserkerRecipe(Range percent) : _percent(std::move(percent)) {}

protected:
    float Percent(CuisineData&) const override { return _percent; }

private:
    Range _percent;
};

class IncreaseDamageToSpear : public IncreaseDamage {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

class AddMagicDamage : public IConditionOkeyOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;
};

// Makes magic attacks stronger, too, and shows an effect where they hit. Weapons take more mana for it.
class CapitalistEffect : public IConditionOkeyOffensivePipeNode {
public:
    static constexpr float IncreaseManaConsumingPercent = 40;

    explicit CapitalistEffect(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx;
};

// Each charge of the dish makes all hits stronger.
class IncreaseDamageByStacks : public IEffect, public ICuisineUpdater, public quastel::IOffensivePipeNode {
public:
    int Percent;  // for each charge

    explicit IncreaseDamageByStacks(int percent) : Percent(percent) {}
    void Equip(CuisineData& dish) override { _dish = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    const CuisineData* _dish = nullptr;
};

// Makes hits of the weapon in the hero's off hand stronger.
class DoubleWeaponOffensive : public IConditionOkeyOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;
};

// Lies in the record of an attack, not in a dish.
class IncreaseDamageIfTargetStunning : public quastel::IOffensivePipeNode {
public:
    int Percent;

    explicit IncreaseDamageIfTargetStunning(int percent) : Percent(percent) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// Makes the second of two attacks stronger that strike together; now and then far stronger, with the dish
// DoubleHitImprovedRecipe.
class DoubleHitEffect : public IConditionOkeyOffensivePipeNode {
public:
    explicit DoubleHitEffect(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx, _improvedFx{"DoubleHitImproved"};
};

}  // namespace pellorin
