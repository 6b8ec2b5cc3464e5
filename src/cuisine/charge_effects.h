#pragma once

#include "cuisine/damage_effects.h"

// Effects that add stacks to a dish, remove them, or depend on their number.
namespace pellorin {

// Adds a stack at each hit for which the dish's conditions are met. If this object is in the dish's list of
// effects, it also adds a stack in each frame in which the conditions are met.
class GainOneStack : public IEffect, public ICuisineUpdater, public IHitCallbackWhenConditionOkay {
public:
    int Max;

    explicit GainOneStack(int max) : Max(max) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
};
// Adds a stack to the dish at each hit for which the dish's conditions are met. Unlike GainOneStack, it never
// adds one without a hit. It only works as one of the dish's `Effects`. No dish uses it.
class GainStackWhenHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    int Max;

    explicit GainStackWhenHit(int max) : Max(max) {}
    void Equip(CuisineData& dish) override { _cuisineData = &dish; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _cuisineData = nullptr;  // null until the hero eats the dish for the first time
};

// Has no effect. Its description says that the dish gets a stack at each hit. No dish uses it.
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
    float _counter = 0;  // seconds until the dish loses its next stack
};

class IncreaseAttackingSpeedByStacks : public IGrowingStatusNode,
                                       public IRecommendingScore,
                                       public IIncreaseAttackingSpeed {
public:
    int Percent;  // by how many percent each stack makes attacks faster
    bool Log = false;

    explicit IncreaseAttackingSpeedByStacks(int percent) : Percent(percent) {}
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};

// Each stack lowers the damage of attacks. The dish's first value is the percentage for one stack.
class DecreasingAttackByStacks : public IGrowingStatusNode {
public:
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
};

}  // namespace pellorin
