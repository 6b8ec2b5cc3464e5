#pragma once

#include "cuisine/damage_effects.h"

// Effects that fill a dish's charges, empty them, and follow them.
namespace pellorin {

// Adds a charge with each hit for which the dish works; among its effects, with each frame.
class GainOneStack : public IEffect, public ICuisineUpdater, public IHitCallbackWhenConditionOkay {
public:
    int Max;

    explicit GainOneStack(int max) : Max(max) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
};
// Adds a charge with each hit, too, as an effect. No dish has it.
class GainStackWhenHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    int Max;

    explicit GainStackWhenHit(int max) : Max(max) {}
    void Equip(CuisineData& dish) override { _cuisineData = &dish; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _cuisineData = nullptr;  // set when the dish first lies in the stomach
};

// Only says that it adds a charge with each hit, but doesn't. No dish has it.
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
    float _counter = 0;  // seconds to the next loss
};

class IncreaseAttackingSpeedByStacks : public IGrowingStatusNode,
                                       public IRecommendingScore,
                                       public IIncreaseAttackingSpeed {
public:
    int Percent;  // for each charge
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
