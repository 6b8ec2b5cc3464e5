#pragma once

#include "cuisine/damage_effects.h"

// What fills a dish's charges, empties them, and follows them.
namespace pellorin {

// With each hit for which the dish works; among its effects, with each frame.
class GainOneStack : public IEffect, public ICuisineUpdater, public IHitCallbackWhenConditionOkay {
public:
    int Max;

    explicit GainOneStack(int max) : Max(max) {}
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
};
// With each hit, too, as an effect. No dish has it.
class GainStackWhenHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    int Max;

    explicit GainStackWhenHit(int max) : Max(max) {}
    void Equip(CuisineData& dish) override { _cuisineData = &dish; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _cuisineData = nullptr;  // from the first time on that it is in the stomach
};

// Only says that it does; no dish has it.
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
    int Percent;  // for each
    bool Log = false;

    explicit IncreaseAttackingSpeedByStacks(int percent) : Percent(percent) {}
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};

// By the dish's number for each.
class DecreasingAttackByStacks : public IGrowingStatusNode {
public:
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
};

}  // namespace pellorin
