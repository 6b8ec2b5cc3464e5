#pragma once

#include "cuisine/damage_effects.h"

// Effects that add charges to a dish, remove them, or depend on them.
namespace pellorin {

// Adds a charge with each hit for which the dish works. As one of the dish's effects, it also adds a charge
// in each frame.
class GainOneStack : public IEffect, public ICuisineUpdater, public IHitCallbackWhenConditionOkay {
public:
    int Max;

    explicit GainOneStack(int max) : Max(max) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
};
// Adds a charge with each hit, as an effect of the dish. No dish has it.
class GainStackWhenHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    int Max;

    explicit GainStackWhenHit(int max) : Max(max) {}
    void Equip(CuisineData& dish) override { _cuisineData = &dish; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _cuisineData = nullptr;  // null until the hero eats the dish for the first time
};

// Does nothing: only its description says that it adds a charge with each hit. No dish has it.
class GainStackEveryHit : public IEffect, public IColoredDescriber {
public:
    int Max = 0;

    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }
};

class LosingStacks : public ICuisineUpdater {
public:
    int StacksPerSecond;

    explicit LosingStacks(int stacksPerSecond) : StacksPerSecond(stacksPerSecond) {}
    void Update(float dt, CuisineData& dish) override;

private:
    float _counter = 0;  // seconds until the next charge is lost
};

class IncreaseAttackingSpeedByStacks : public IGrowingStatusNode,
                                       public IRecommendingScore,
                                       public IIncreaseAttackingSpeed {
public:
    int Percent;  // percentage for each charge
    bool Log = false;

    explicit IncreaseAttackingSpeedByStacks(int percent) : Percent(percent) {}
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};

// Weakens attacks by the dish's number for each charge.
class DecreasingAttackByStacks : public IGrowingStatusNode {
public:
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
};

}  // namespace pellorin
