/*
 * Supplies the current numbers that ranges and dishes scale with, read from the hero, his weapons
 * and the player's progress at the moment of the call. Some are fractions and others are raw
 * amounts, so a caller that needs 0 to 1 has to clamp them.
 */
#include "cuisine/lerp_sources.h"

#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "weapons/raising_shield.h"

namespace pellorin {

std::string HeroHealthRate::Describe() const {
    return Translate("生命由低至高");
}

float HeroHealthRate::GetLerping() const {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // Without a hero, the rate counts as full health.
    return hero ? hero->Health().rate() : 1;
}

std::string MainWeaponFirstAttack::Describe() const {
    return Translate("主手武器");
}

float MainWeaponFirstAttack::GetLerping() const {
    const WeaponData2Base* weapon = UserStatus::Current().MainWeapon();
    const AttackData2* attack = weapon ? weapon->FirstAttackData() : nullptr;
    return attack ? static_cast<float>(attack->Damage) : 0;
}

float ShieldShield::GetLerping() const {
    const WeaponData2Base* weapon = UserStatus::Current().SubWeapon();
    const RaisingShield* shield = weapon ? weapon->RaisingShield() : nullptr;
    return shield ? static_cast<float>(shield->AbsorbDamageMax) : 0;
}

float ByShieldSmash::GetLerping() const {
    // Reading uses up the charge: if it is 12, the first call returns 12 and a second one right
    // after it returns 0.
    return std::exchange(ShieldSmash::Charge, 0.0f);
}

std::string CusineCookedPercent::Describe() const {
    return Translate("已實作之料理數量");
}

float CusineCookedPercent::GetLerping() const {
    const int all = CountOf(CuisineData::AllData());
    // Both counts are converted before dividing, since 5 / 20 in integers would be 0 instead of
    // 0.25. An empty list of dishes gives 0 rather than a division by zero.
    return all == 0 ? 0 : static_cast<float>(UserStatus::Current().Cooked.Count()) / static_cast<float>(all);
}

}  // namespace pellorin
