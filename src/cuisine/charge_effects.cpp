/*
 * Changes the number of stacks on a dish, by hits, by frames or by the passing of time, and turns
 * that number into faster or weaker attacks. The count itself is in the dish, so these parts work
 * together only through `Stacks`.
 */
#include "cuisine/charge_effects.h"

#include "cuisine/cuisine_data.h"
#include "cuisine/hero_effects.h"
#include "engine/extension.h"
#include "host/base/log.h"

namespace pellorin {

void GainOneStack::OkayCallback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    dish.MaxStacks = static_cast<float>(Max);
    // The comparison adds 1 or 0: with a `Max` of 3, 2 becomes 3 and 3 stays.
    dish.Stacks += dish.Stacks < Max;
}

void GainOneStack::Update(float, CuisineData& dish) {
    if (dish.IsConditionOkay()) {
        // An empty belt will do, because OkayCallback doesn't read it.
        OkayCallback({}, dish);
    }
}

void GainStackWhenHit::Callback(const quastel::AttackFormulaBelt& belt) {
    if (_cuisineData && _cuisineData->Stacks < Max && _cuisineData->ConditionOkay(belt)) {
        ++_cuisineData->Stacks;
    }
}

std::string GainStackEveryHit::DescriptionTemplate() const {
    return Translate("每次擊中獲得一層充能，最大{}");
}

void LosingStacks::Update(float dt, CuisineData& dish) {
    _counter -= dt;
    if (_counter <= 0) {
        // The counter starts at 0, so the first loss comes at the first update.
        _counter = 1;
        dish.Stacks = std::max(0, dish.Stacks - StacksPerSecond);
    }
}

GrowingStatus IncreaseAttackingSpeedByStacks::Calcuate(GrowingStatus status, CuisineData& dish) {
    status.IncreaseAttackSpeedPercent += dish.Stacks * Percent;
    if (Log) {
        LogMessage(std::to_string(dish.Stacks * Percent), dish.Key());
    }
    return status;
}

int IncreaseAttackingSpeedByStacks::RecommendingScore(CuisineData&) const {
    return IncreaseAttackingSpeed::Score();
}

GrowingStatus DecreasingAttackByStacks::Calcuate(GrowingStatus status, CuisineData& dish) {
    // Rounds toward zero after multiplying: 2.5 * 3 stacks lowers damage by 7 percent.
    status.IncreaseDamagePercent -=
        static_cast<int>(dish.GetValueByLevel(0) * static_cast<float>(dish.Stacks));
    return status;
}

}  // namespace pellorin
