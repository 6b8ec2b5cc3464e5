/*
 * Chooses the width of the hero's rim in each late update. While SetUntouchable has a clock
 * running, the rim pulses by that clock and the overlap isn't checked. Otherwise the width moves
 * towards a goal that depends on IsHeroOverlapped.
 */
#include "hero/stands_out.h"

#include <algorithm>
#include <vector>

#include "combat/fight_rests.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/base/smooth.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace redev::quastel {

bool IsHeroOverlapped() {
    const Collider* hero = IHero::Instance ? IHero::Instance->Trigger() : nullptr;
    if (!hero || !IsHeroFighting()) {
        return false;
    }
    static std::vector<Collider*> around;  // static, to reuse its memory
    around.clear();
    OverlapArea(hero->Bounds(), around, ReceiverFilter);
    // Colliders under the hero's own body don't count, nor do those without a body.
    const Body* own = hero->Owner().GetAbove<Body>();
    return std::ranges::any_of(around, [own](const Collider* each) {
        const Body* body = each->Owner().GetAbove<Body>();
        return body && body != own;
    });
}

void StandsOut::SetUntouchable(bool untouchable) {
    // Repeated calls with the same value don't restart the pulse.
    if (untouchable != _untouchableTime.has_value()) {
        _untouchableTime = untouchable ? std::optional<float>(0) : std::nullopt;
    }
}

void StandsOut::LateUpdate(float dt) {
    constexpr float kWidth = 3, kPulseWidth = 5;  // in points
    constexpr float kGrowth = 20, kShrinks = 5;   // points per second; shrinks slowly, to avoid flicker
    constexpr float kHalfPulseTime = 0.07f;       // seconds
    RimInk = host::Color::Hex(0xfff3d0);
    if (_untouchableTime) {
        *_untouchableTime += dt;
        // At 0.05 seconds the quotient is 0 and the rim is 5 points wide; at 0.1 it is 1 and the
        // rim has 3.
        RimWidth = static_cast<int>(*_untouchableTime / kHalfPulseTime) % 2 == 0 ? kPulseWidth : kWidth;
        return;
    }
    const bool isHidden = IsHeroOverlapped();
    RimWidth = host::MoveTowards(RimWidth, isHidden ? kWidth : 0, (isHidden ? kGrowth : kShrinks) * dt);
}

}  // namespace redev::quastel
