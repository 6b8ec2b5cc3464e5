#pragma once

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "framework/text.h"

// Effects of dishes on the damage of the hero's hits. Effects that add damage go to the start of an attack's
// nodes, effects that multiply go to the end, so that they also multiply what was added. A dish's numbers are
// read at each hit, because its level may change.
namespace pellorin {

// An effect of the dish's asset that is shown where a hit lands. Nothing happens if the asset lacks it.
class DishHitFx {
public:
    explicit DishHitFx(std::string path) : _path(std::move(path)) {}
    void Launch(const CuisineData& dish, const quastel::Defensive& target);

private:
    std::string _path;
    std::shared_ptr<Fx> _fx;
};

// The base of effects that are nodes of the hero's attacks. It only changes hits for which the dish works.
class Effect : public IEffect,
               public ICuisineUpdater,
               public quastel::IOffensivePipeNode,
               public IColoredDescriber {
public:
    // Added to the hero's defender by `Condition_Effects`.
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

// The steps of a hit at which some dishes change the damage without being nodes of the attack.
enum class HitStep {
    Bare,  // when the hit only has the damage from the attack's data
    BeforeNodes,
    AfterNodes,
    Last,  // after the hero's shields have absorbed their part
};
// Applies the dishes that act in this step to the damage. Each dish's function checks whether the dish is
// eaten, and whether it changes hits of this kind.
quastel::DamageTypes PassDishes(HitStep step, quastel::DamageTypes damage, quastel::Offensive& offensive,
                                quastel::Defensive& defensive);

// --- Effects that add damage ---

// Marks effects that count together when menus recommend dishes for quick blows.
class IIncreaseAttackingSpeed {
public:
    virtual ~IIncreaseAttackingSpeed() = default;
};

// Adds a whole number to the damage of hits for which the dish works. The dish loses its charges a moment
// after the last hit that was made stronger.
class AddDamage : public Effect, public IConditionOkeyOffensivePipeNode, public IRecommendingScore {
public:
    int Index;  // index of the dish's number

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

// The bonus grows with the health that the hero has lost. It doesn't depend on the dish's level.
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

// Makes magic attacks stronger, and shows an effect where they hit. In return they cost more mana.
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
    int Percent;  // percentage for each charge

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

// Belongs to an AttackData2, not to a dish.
class IncreaseDamageIfTargetStunning : public quastel::IOffensivePipeNode {
public:
    int Percent;

    explicit IncreaseDamageIfTargetStunning(int percent) : Percent(percent) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// If two attacks hit at almost the same time, makes the second one stronger. With the dish
// DoubleHitImprovedRecipe it is now and then much stronger.
class DoubleHitEffect : public IConditionOkeyOffensivePipeNode {
public:
    explicit DoubleHitEffect(std::string hitFxPath) : _hitFx(std::move(hitFxPath)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive, CuisineData& dish) override;

private:
    DishHitFx _hitFx, _improvedFx{"DoubleHitImproved"};
};

}  // namespace pellorin
