/*
 * Lets dishes change the hero's speed, weapon size, health, attack speed and cooldowns. The speed
 * and size effects create a multiplying module once on Equip and then rewrite its factor in
 * Update, so a dish whose conditions fail stays equipped but multiplies by 1. Effects on the
 * growing status receive it by value and hand back the changed copy. The others act directly on
 * the hero, on the orb generator or on the stomach.
 */
#include "cuisine/hero_effects.h"

#include "cuisine/event_conditions.h"
#include "cuisine/poisons.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"

namespace pellorin {
namespace {

quastel::HeroManager* Hero() {
    return quastel::HeroManager::Instance.Get();
}

}  // namespace

// --- Only while the dish works ---

void IncreaseMovingSpeed::Equip(CuisineData&) {
    if (!_speedModule) {
        _speedModule = CreateObject("CuisineSpeedModule").Add<SpeedModuleMultiply>();
    }
    _speedModule->SetEnabled(true);
}

void IncreaseMovingSpeed::Update(float, CuisineData& dish) {
    if (_speedModule) {
        // A dish value of 20 gives 1 + 20 / 100 = 1.2. The neutral factor must be written too, or
        // the last bonus would go on after the conditions fail.
        _speedModule->Value = dish.IsConditionOkay() ? 1 + dish.GetValueByLevel(Index) / 100 : 1;
    }
}

void IncreaseMovingSpeed::Unequip(CuisineData&) {
    if (_speedModule) {
        _speedModule->SetEnabled(false);
    }
}

void IncreaseWeaponSize::Equip(CuisineData& dish) {
    if (!Hero() || !Hero()->TransformModulesScalerHand) {
        return;
    }
    if (!_module) {
        _module = CreateObject("IncreaseWeaponSize").Add<Pipeline2BeltVector3>();
    }
    // Taking the module out first keeps a repeated Equip from applying the factor twice.
    Unequip(dish);
    Hero()->TransformModulesScalerHand->Pipeline.Modules.TryAdd(_module);
}

void IncreaseWeaponSize::Update(float, CuisineData& dish) {
    if (_module) {
        _module->Multiply = dish.IsConditionOkay() ? 1 + static_cast<float>(Percent) / 100 : 1;
    }
}

void IncreaseWeaponSize::Unequip(CuisineData&) {
    if (Hero() && Hero()->TransformModulesScalerHand && _module) {
        Hero()->TransformModulesScalerHand->Pipeline.Modules.Remove(_module);
    }
}

void HealthRegenerationEffect::Update(float dt, CuisineData& dish) {
    // The check for health above 0 keeps regeneration from reviving a dead hero.
    if (Hero() && Hero()->Health().value > 0 && dish.IsConditionOkay()) {
        RedevRadioData& health = Hero()->Health();
        // With a value of 50 over 10 seconds, a step of 0.02 seconds heals 50 / 10 * 0.02 = 0.1.
        health.value += dish.GetValueByLevel(0) / Seconds * dt;
        health.clamp();
    }
}

GrowingStatus IncreaseAttackingSpeed::Calcuate(GrowingStatus status, CuisineData& dish) {
    const UserStatus& user = UserStatus::Current();
    if (user.MainWeapon() && user.SubWeapon() && dish.IsConditionOkay()) {
        // The cast drops the fraction: 12.9 adds 12 percent.
        status.IncreaseAttackSpeedPercent += static_cast<int>(dish.GetValueByLevel(Index));
    }
    return status;
}

int IncreaseAttackingSpeed::Score() {
    const Stomach2& stomach = UserStatus::Current().Stomach();
    // One dish that rewards not attacking outweighs all others. Otherwise the score can even be
    // negative: one WhenHit and two DebuffAppender give -1.
    if (stomach.GetCount<DontAttackUntil>() > 0) {
        return 0;
    }
    return stomach.GetCount<WhenHit>() + stomach.GetCount<AddDamage>() +
           stomach.GetCount<IncreaseAttackingSpeed>() - stomach.GetCount<DebuffAppender>();
}

// --- As long as the dish lies in the stomach ---

GrowingStatus RemoveHitStuck::Calcuate(GrowingStatus status, CuisineData&) {
    status.RemoveHitStuck = true;
    return status;
}

// --- Immediate effects ---

void GainHealthRecoverPoint::OkayCallback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    ++_counter;
    // The counter restarts only when an orb drops. Hits counted while the hero is dead are kept,
    // so the next hit after that can drop one at once.
    if (static_cast<float>(_counter) >= dish.GetValueByLevel(0) && Hero() && !Hero()->IsDead()) {
        _counter = 0;
        BattleManager2Component::HealthPoint.Generate();
    }
}

void ReduceCooldown::Update(float, CuisineData& dish) {
    const bool okay = dish.IsConditionOkay();
    // Stores the new state on every call and goes on only when it changes from false to true. For
    // false, true, true, false, true, the cooldowns are shortened at the second and fifth call.
    if (std::exchange(_lastOkay, okay) || !okay) {
        return;
    }
    for (CuisineDataBase* eaten : UserStatus::Current().Stomach()) {
        if (auto* data = dynamic_cast<CuisineData*>(eaten)) {
            ForEach<ICooldown>(data->Conditions, [this](ICooldown& condition) {
                condition.SetCounter(condition.Counter() - Duration);
            });
        }
    }
}

}  // namespace pellorin
