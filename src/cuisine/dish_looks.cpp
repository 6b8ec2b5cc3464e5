/*
 * Writes the state of a dish or weapon to an animator's parameter. Create and CreateController tie
 * an instance to the animator of a part, then Toggle sets a bool and Lerp a float. For weapons,
 * Equipped must have created the instance before Update has an effect.
 */
#include "cuisine/dish_looks.h"

#include <stdexcept>

#include "framework/game_side.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void FxToggleAnimatorBoolInstance::Toggle(bool enabled) {
    if (_animator) {
        _animator->SetBool(_parameter, enabled);
    }
}

std::shared_ptr<FxToggle> FxToggleAnimatorBool::Create(Object& part) const {
    auto* animator = part.Get<Animator>();
    // Without an animator the caller still gets an instance, but its IsValid returns false and
    // Toggle does nothing.
    if (animator) {
        animator->Rebind();
    }
    return std::make_shared<FxToggleAnimatorBoolInstance>(animator, ParaName);
}

void FxToggleAnimatorBool::Equipped(WeaponData2Base& weapon) {
    Object* part = IHero::Instance->Figure()->Find(Path);
    if (!part) {
        throw std::invalid_argument(weapon.Key() + ": the hero has no " + Path);
    }
    _fx = Create(*part);
}

void FxToggleAnimatorBool::Update(float, WeaponData2Base& weapon) {
    if (_fx) {
        _fx->Toggle(weapon.Active);
    }
}

void FxAnimatorFloatInstance::Lerp(float rate) {
    if (_animator) {
        _animator->SetFloat(_parameter, rate);
    }
}

std::shared_ptr<FxAnimatorFloatInstance> FxAnimatorFloat::CreateController(Object& part) const {
    return std::make_shared<FxAnimatorFloatInstance>(part.Get<Animator>(), ParaName);
}

}  // namespace pellorin
