/*
 * Lets shields take damage before it reaches the hero. `Calculate` spends `Value` on a hit and
 * returns the damage that is left. The `Update` methods and `OkayCallback` set the same `Value` in
 * different ways: from the dish's first value, from its stacks, or from hits against a steady
 * loss.
 */
#include "cuisine/shields.h"

#include "components/game/sfx.h"
#include "cuisine/cuisine_data.h"
#include "framework/geometry.h"
#include "weapons/attack_data2.h"
#include "weapons/raising_shield.h"

namespace pellorin {

quastel::DamageTypes Shield::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                       quastel::Defensive& defensive) {
    if (Value <= 0) {
        return damage;
    }
    const int extra = offensive.AttackData2 ? offensive.AttackData2->DamageToShield : 0;
    const float sum = damage.Sum() + static_cast<float>(extra);
    // A hit that equals `Value` is still absorbed and leaves 0. With `Value` 10, damage 8 and
    // `DamageToShield` 5, the sum is 13, so the shield breaks and the hero takes 3.
    const bool breaks = Value < sum;
    // `sum` also contains damage that only counts against shields (`DamageToShield`). The hero himself never
    // takes this part.
    const float left = breaks ? std::min(sum - Value, damage.Sum()) : 0;
    Value = breaks ? 0 : Value - sum;
    if (const auto& fx = breaks ? BreakFx : ShieldActiveFx) {
        const Vec2 place = defensive.WolrdPosition();
        if (const auto item = fx->Launch(place)) {  // `ShieldActiveFx` points towards the attacker
            item->Transform->SetLocalAngles(
                {0, 0, breaks ? 0 : redev::Degree(offensive.PositionFrom().XY() - place)});
        }
    }
    if (Raise) {
        Sfx::PlayOneShot(breaks ? Raise->SfxBreak : Raise->SfxBlock, {});
    } else {  // a shield that comes from a dish
        Sfx::PlayOneShot(breaks ? "event:/FoodEffects/Shield/Break" : "event:/FoodEffects/Shield/Block", {});
    }
    if (!breaks) {
        ShieldSmash::Charge += ShieldRevenge ? sum : 0;
        for (const auto& callback : HitCallbacks) {
            callback->Blocked(defensive);
        }
    }
    return quastel::DamageTypes::OfMass(left);
}

void Shield::Update(float, CuisineData& dish) {
    const float value = dish.IsConditionOkay() ? dish.GetValueByLevel(0) : 0;
    // Must come before the assignment below, because the sound is only for a shield that was empty
    // until now.
    if (Value <= 0 && value > 0) {
        Sfx::PlayOneShot("event:/FoodEffects/Shield/Active", {});
    }
    Value = value;
}

void GainShieldByStacks::Update(float, CuisineData& dish) {
    Value = static_cast<float>(dish.Stacks * ShieldPerStacks);
}

void GainShield::OkayCallback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    Value = std::min(Value + static_cast<float>(Count), std::trunc(dish.GetValueByLevel(0)));
}

void GainShield::Update(float dt, CuisineData&) {
    _counter -= dt;
    // `_counter` starts at 0, so the first loss comes at once, and the later ones at least a
    // second apart.
    if (_counter < 0) {
        _counter = 1;
        Value = std::max(0.0f, Value - static_cast<float>(ShieldPerSecond));
    }
}

}  // namespace pellorin
