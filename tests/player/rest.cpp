#include "rest.h"

#include <algorithm>
#include <limits>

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

constexpr float kWell = 0.8f;                 // of his health
constexpr float kPatience = 15, kWiser = 60;  // seconds
constexpr int kLearns = 2;                    // deaths, until he is wiser

bool HoldsDrink() {
    const pellorin::WeaponData2Base* other = UserStatus::Current().SubWeapon();
    return other && other->Key() == "HealingOrb";
}

bool DigestsHealth() {
    return std::ranges::any_of(UserStatus::Current().Stomach(), [](const auto* dish) {
        return dish && dish->Key() == "HealthRegenerationGuavaJuiceRecipe";
    });
}

}  // namespace

void Rest() {
    const bool drinks = HoldsDrink();
    if (!IsAlive() || HeroManager::Instance->InWater() || (!drinks && !DigestsHealth())) {
        return;
    }
    static float wentOnWith = std::numeric_limits<float>::infinity();  // until he is hurt again
    const auto& health = HeroManager::Instance->Defender()->CurrentHealth;
    if (health.value >= wentOnWith) {
        return;
    }
    const float patience = Losses() < kLearns ? kPatience : kWiser;
    for (const float end = passed + patience; passed < end && IsAlive() && health.rate() < kWell &&
                                              !NearestPrey() &&
                                              !IsInLaser(HeroManager::Instance->WorldPosition());) {
        // The longer he holds it, the more there is to drink.
        Press("SubAttack", drinks && UserStatus::Current().SubWeapon()->Energy->Rate() < 1);
        Step();
    }
    Press("SubAttack", false);
    wentOnWith = health.value;
}

}  // namespace player
