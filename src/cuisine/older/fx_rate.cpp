/*
 * Passes one rate on to the items that display it, for example as a parameter of an animator.
 */
#include "cuisine/older/fx_rate.h"

namespace redev::quastel::dishes {

void FxRate::SetRate(float rate) {
    for (const Ref<FxRateItem>& item : GetComponentsInChildren(Owner(), _items)) {
        if (item) {
            item->FxRate = *this;
            item->SetRate(rate);
        }
    }
    _rate = rate;
}

void FxRateItemAnimator::SetRate(float rate) {
    // The search is repeated at each call until an Animator is found.
    if (!_animator) {
        _animator = Owner().Get<Animator>();
    }
    if (_animator) {
        _animator->SetFloat(Parameter, rate);
    }
}

}  // namespace redev::quastel::dishes
