#include "cuisine/dish_looks.h"

namespace pellorin {

void FxToggleAnimatorBoolInstance::Toggle(bool enabled) {
    if (_animator) {
        _animator->SetBool(_parameter, enabled);
    }
}

std::shared_ptr<FxToggle> FxToggleAnimatorBool::Create(Object& part) const {
    auto* animator = part.Get<Animator>();
    if (animator) {
        animator->Rebind();
    }
    return std::make_shared<FxToggleAnimatorBoolInstance>(animator, ParaName);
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
