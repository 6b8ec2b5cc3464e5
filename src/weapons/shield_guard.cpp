/*
 * Drains a shield's strength while the key is held and refills it once the shield is down. Update
 * runs the cycle: it calls Hold to raise the shield, and Lower when the strength is gone or the
 * delay after a punch has run out. Both methods switch _isUp, which also holds back recovery and
 * shows the bar.
 */
#include "weapons/shield_guard.h"

#include "hero/hero_manager.h"
#include "ui/chapter/status_bars.h"

namespace redev::quastel {

bool ShieldGuard::Update(float dt, bool pressing, bool up) {
    constexpr float kDisarmDelay = 0.2f;  // seconds until the hero lowers the shield after a punch with it
    const float max = Shield->GetAbsorbDamageMax();
    float& left = Shield->AbsorbDamageCurrent;
    if (pressing) {
        _delayToDisarm = 0;
        if (left > 0) {
            Hold();
            left -= max * dt / FallingTime;
        } else {
            Lower();
        }
    } else if (!_isUp && left < max) {
        // An empty shield that takes 2 seconds to fill up to 30 gains 1.5 in a frame of 0.1
        // seconds.
        left = std::max(left, 0.0f) + max * dt / RegenrateDuration;
    }
    Shield->Clamp();
    const bool strikes = up && !_punches.IsPlaying();
    if (strikes) {
        _delayToDisarm = kDisarmDelay;
        _punches = HeroManager::Instance->HeroAnimationGraph->PlaySubMeleeOnce(Punch, nullptr);
    }
    if (_delayToDisarm > 0) {
        _delayToDisarm -= dt;
        if (_delayToDisarm <= 0) {
            Lower();
        }
    }
    if (Bar) {
        Bar->RefreshHealth(left, max);
        Bar->HealthBarGroup->SetActive(_isUp);
    }
    return strikes;
}

void ShieldGuard::Hold() {
    if (!std::exchange(_isUp, true)) {
        Shield->Raise();
    }
    if (!_holds.IsPlaying() && !pellorin::HeroAnimationGraph::Attack.IsPlaying()) {
        _holds = HeroManager::Instance->HeroAnimationGraph->PlaySubMeleeLoop(Holding);
    }
}

void ShieldGuard::Lower() {
    // Update comes here in each frame while the key is held on an empty shield, so repeated calls
    // must do nothing.
    if (!std::exchange(_isUp, false)) {
        return;
    }
    if (Shield) {
        Shield->Lower();
    }
    if (Bar) {
        Bar->HealthBarGroup->SetActive(false);
    }
    HeroManager* hero = HeroManager::Instance.Get();
    if (hero && hero->HeroAnimationGraph) {
        hero->HeroAnimationGraph->PlaySubMeleeLoop(nullptr);
    }
    _holds = {};
}

}  // namespace redev::quastel
