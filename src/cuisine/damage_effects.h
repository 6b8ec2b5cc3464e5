#pragma once

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "framework/text.h"

// Effects of dishes that change the damage of the hero's hits. At each hit, effects that add damage come
// first, and effects that multiply damage come last, so they also multiply what was added. The numbers of a
// dish are read at each hit, because its level may change.
namespace pellorin {

// Shows an effect from the dish's template where a blow hits. Does nothing if the template doesn't have this
// effect.
class DishHitFx {
public:
    explicit DishHitFx(std::string path) : _path(std::move(path)) {}
    void Launch(const CuisineData& dish, const quastel::Defensive& target);

private:
    std::string _path;
    std::shared_ptr<Fx> _fx;
};

// Base class of effects that change the damage of the hero's attacks. An effect only changes a hit that meets
// the dish's conditions.
class Effect : public IEffect,
               public ICuisineUpdater,
               public quastel::IOffensivePipeNode,
               public IColoredDescriber {
public:
    // No effect sets this module. `Condition_Effects` would add it to the hero's defender, so that the effect
    // could also change hits on the hero.
    std::shared_ptr<quastel::DefensiveModule> IDefensiveModule;

    void Equip(CuisineData& dish) override { Cuisine = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }

protected:
    explicit Effect(std::string hitFxPath) : HitFx(std::move(hitFxPath)) {}
    virtual quastel::DamageTypes Execute(quastel::DamageTypes damage, quastel::Defensive& defensive,
                                         CuisineData& dish) = 0;

    CuisineData* Cuisine = nullptr;  // null until the hero eats the dish for the first time
    DishHitFx HitFx;
};

// --- On every hit ---

// Most dishes change the damage as an `IOffensivePipeNode` of the attack. The others change it at one of
// these steps of a hit.
enum class HitStep {
    Bare,  // the hit only has the damage from the attack's data
    BeforeNodes,
    AfterNodes,
    Last,  // the hero's shields have already absorbed their part
};
// Returns the damage after all dishes of this step have changed it. The function of each dish checks whether
// the hero has eaten the dish, and whether the dish changes this kind of hit.
quastel::DamageTypes ApplyDishes(HitStep step, quastel::DamageTypes damage, quastel::Offensive& offensive,
                                 quastel::Defensive& defensive);

// --- Effects that add damage ---

// Marks effects that make blows faster. Menus recommend other dishes depending on how many such effects the
// hero has.
class IIncreaseAttackingSpeed {
public:
    virtual ~IIncreaseAttackingSpeed() = default;
};

// Adds a whole number to the damage of each hit that meets the dish's conditions. A moment after the last of
// these hits, the dish loses all its stacks.
class AddDamage : public Effect, public IConditionOkeyOffensivePipeNode, public IRecommendingScore {
public:
    int Index;  // index of the added number in the dish's list of numbers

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
    float _cooldown = 0;  // seconds until the dish loses its stacks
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

// --- Effects that multiply damage ---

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

// The more health the hero has lost, the more damage this adds. The dish's level has no influence.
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

// Magic attacks do more damage, show an effect where they hit, and cost more mana.
class CapitalistEffect : public IConditionOkeyOffensivePipeNode {
public:
    static constexpr float IncreaseManaConsumingPercent = 40;

    explicit CapitalistEffect(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx;
};

// For each stack of the dish, all hits do more damage.
class IncreaseDamageByStacks : public IEffect, public ICuisineUpdater, public quastel::IOffensivePipeNode {
public:
    int Percent;  // percentage for each stack

    explicit IncreaseDamageByStacks(int percent) : Percent(percent) {}
    void Equip(CuisineData& dish) override { _dish = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    const CuisineData* _dish = nullptr;
};

// Raises the damage of the weapon in the hero's second hand. The dish's first value is the percentage.
class DoubleWeaponOffensive : public IConditionOkeyOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;
};

// Belongs to an AttackData2, not to a dish. It adds damage if the target is stunned.
class IncreaseDamageIfTargetStunning : public quastel::IOffensivePipeNode {
public:
    int Percent;

    explicit IncreaseDamageIfTargetStunning(int percent) : Percent(percent) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// If two attacks hit at almost the same time, the second one does more damage. With the dish
// DoubleHitImprovedRecipe it sometimes does much more damage.
class DoubleHitEffect : public IConditionOkeyOffensivePipeNode {
public:
    explicit DoubleHitEffect(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx, _improvedFx{"DoubleHitImproved"};
};

}  // namespace pellorin
