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
    const Area body = belt.defensive->Bounds();
    if (const auto ice = _freezingFx ? _freezingFx->Launch(body.Center()) : nullptr; ice && ice->Transform) {
        // The ice stands where the target stands, and is as tall as it. The template's own foot is that far
        // below it.
        constexpr float kTall = 0.5f, kFoot = 0.3f;  // units
        const float size = std::max(1.0f, body.Size().y / kTall);
        ice->Transform->SetLocalScale({size, size, 1});
        ice->Transform->SetPosition({body.Center().x, body.min.y + kFoot * size, 0});
    }
}

}  // namespace pellorin
