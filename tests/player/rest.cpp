#include "rest.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "combat/defensive.h"
#include "dangers.h"
#include "fighter.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/scene/world.h"
#include "losses.h"
#include "progress/user_status.h"
#include "weapons/energy.h"
#include "weapons/weapon_data2.h"

namespace player {
namespace {

using pellorin::UserStatus;
using redev::quastel::HeroManager;

constexpr float kGoodHealth = 0.8f;                         // fraction of the hero's health
constexpr float kMaxRestTime = 15, kMaxLaterRestTime = 60;  // seconds
constexpr int kDeathsToLearn = 2;                           // deaths until the hero rests longer

bool HoldsDrink() {
    const pellorin::WeaponData2Base* other = UserStatus::Current().SubWeapon();
    return other && other->Key() == "HealingOrb";
}

}  // namespace

void Rest() {
    constexpr float kHealingDelay = 1.5f;                              // seconds to wait for any healing
    static float wentOnWith = std::numeric_limits<float>::infinity();  // no new rest above this health
    if (!IsAlive()) {
        return;
    }
    const auto& health = HeroManager::Instance->Defender()->CurrentHealth;
    if (health.value >= wentOnWith) {
        return;
    }
    const bool drinks = HoldsDrink();
    const float end = passed + (Losses() < kDeathsToLearn ? kMaxRestTime : kMaxLaterRestTime);
    float most = health.value;
    for (float since = passed; passed < end && (drinks || passed < since + kHealingDelay) && IsAlive() &&
                               health.rate() < kGoodHealth && !NearestPrey() &&
                               !IsInLaser(HeroManager::Instance->WorldPosition());) {
        // The longer the hero holds the orb, the more there is to drink.
        Press("SubAttack", drinks && UserStatus::Current().SubWeapon()->Energy->Rate() < 1);
        Step();
        since = health.value > std::exchange(most, std::max(most, health.value)) ? passed : since;
    }
    Press("SubAttack", false);
    wentOnWith = health.value;
}

}  // namespace player
