#include "weapons/ice_axe.h"

#include "combat/attack_formula.h"
#include "components/game/fx_pool.h"
#include "tables/weapons/tuning.h"

namespace pellorin {

void IceAxeHitCallback::Initialize(Object& prefab, bool /*isHero*/) {
    constexpr int kMaxBlocks = 5;
    // Another attack may already have created the effect. All attacks share it.
    if (!_freezingFx || !_freezingFx->IsValid()) {
        _freezingFx = Fx::TryCreate(prefab.Find("FreezingFx"), kMaxBlocks);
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
        // The block of ice stands on the same ground as the target, and has the same height. In the template,
        // the lower edge of the ice is kFootDepth below the object's position.
        constexpr float kIceHeight = 0.5f, kFootDepth = 0.3f;  // in units
        const float size = std::max(1.0f, body.Size().y / kIceHeight);
        ice->Transform->SetLocalScale({size, size, 1});
        ice->Transform->SetPosition({body.Center().x, body.min.y + kFootDepth * size, 0});
    }
}

}  // namespace pellorin
