#include "weapons/war_hammer.h"

#include "hero/hero_manager.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {
namespace {

// In seconds. How long the hero must wait after a light attack, and after a full one, before he can raise the
// hammer again.
constexpr float kLightCooldown = 0.5f, kFullCooldown = 1;
constexpr int kMainLayer = static_cast<int>(quastel::AnimationLayer::Main),
              kChargingLayer = static_cast<int>(quastel::AnimationLayer::MainCharging);

}  // namespace

void WeaponDataWarHammer::Initialize() {
    WeaponData2Base::Initialize();
    for (int i = 0; i < 2; ++i) {
        _holdings[i] = Asset()->FindClip(AnimationHold[i]);
    }
    _release = Asset()->FindClip(AnimationRlease);
    _liteHit = Asset()->FindClip("HammerLite");
}

void WeaponDataWarHammer::UpdateWith(float dt, MainEngine& /*engine*/) {
    _cooldownCounter -= dt;
    _keys = GetInput();
    const bool letGo = CuisineData2List_c2::AutoCharge.IsEquipt() ? _keys.Down : !_keys.Pressing;
    if (_isRaised && letGo) {
        Swing();
    } else if (!_isRaised && !letGo && _cooldownCounter < 0 &&
               !CuisineData2List_c3::FallingHammer.IsFalling()) {
        Raise();
    }
    _light.Show(dt, IsUp(), 1, _isRaised);
}

void WeaponDataWarHammer::Raise() {
    _isRaised = HeroManager::Graph().TryPlayOnce(_holdings[0], _holdings[1], kChargingLayer,
                                                 AnimationPriority::WeaponAttack, _raising);
    auto& dish = CuisineData2List_c2::AutoCharge;
    _raising.SetSpeed(1 + (dish.IsEquipt() ? dish.GetValueByLevel(0) * 0.01f : 0));
}

void WeaponDataWarHammer::Swing() {
    const bool isFull = IsUp();
    Clear();
    ReplaceOffensiveSetting(*this);
    HeroAnimationGraph::Attack =
        HeroManager::Graph().PlayOnce(kMainLayer, isFull ? _release : _liteHit,
                                      HeroManager::Graph().HeroAnimations.Idle, AnimationPriority::EnSuiZan);
    _isRaised = false;
    _cooldownCounter = isFull ? kFullCooldown : kLightCooldown;
    if (!SFXs.empty()) {
        PlayOnce(SFXs.begin()->second, quastel::HeroManager::Instance->Owner());
    }
}

void WeaponDataWarHammer::Reset() {
    _isRaised = false;
    _cooldownCounter = kLightCooldown;
}

void WeaponDataWarHammer::Clear() {
    HeroManager::Graph().ClearLayer(kMainLayer);
    HeroManager::Graph().ClearLayer(kChargingLayer);
    HeroManager::Graph().Queue.Clear(kChargingLayer);
}

// Lowers the hammer when the hero puts it away. Otherwise the hammer would hit by itself when he takes it
// into his hand again.
void WeaponDataWarHammer::Hide() {
    WeaponData2Base::Hide();
    Reset();
}

}  // namespace pellorin
