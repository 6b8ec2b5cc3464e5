#include "weapons/ice_axe.h"

#include "combat/attack_formula.h"
#include "components/game/fx_pool.h"
#include "tables/weapons/tuning.h"

namespace pellorin {

void IceAxeHitCallback::Initialize(Object& prefab, bool /*isHero*/) {
    constexpr int kBlocks = 5;
    if (!_freezingFx || !_freezingFx->IsValid()) {  // the blows share it
        _freezingFx = Fx::TryCreate(prefab.Find("FreezingFx"), kBlocks);
    }
}

void IceAxeHitCallback::Hit(AttackData2& /*data*/, const quastel::AttackFormulaBelt& belt) {
    if (static_cast<float>(++_counter) <= WeaponIceAxe::HitsToFreeze) {
        return;
    }
    _counter = 0;
    belt.defensive->TryStun(WeaponIceAxe::FreezeDuration);
    if (_freezingFx) {
        _freezingFx->Launch(belt.defensive->WolrdPosition());
    }
}

}  // namespace pellorin
