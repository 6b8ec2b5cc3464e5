/*
 * Shows the charging state of the held weapon through its glow, its flashes and a sound. Equipped
 * looks up the child objects and must run first for each weapon; objects that it doesn't find stay
 * null and are skipped. Update then passes the weapon's state to Show in each frame.
 */
#include "weapons/charge_light.h"

#include <algorithm>

#include "hero/hero_manager.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr float kMinGlowOpacity = 0.2f;  // opacity of the glow before the first step is complete
constexpr float kFlashSeconds = 0.08f;
constexpr const char* kReady[] = {"event:/Weapon/ChargeReady", "event:/Weapon/ChargeReadyMore",
                                  "event:/Weapon/ChargeReadyFull"};

}  // namespace

void ChargeLight::Equipped(WeaponData2Base& weapon) {
    Object* held = quastel::HeroManager::Instance->Figure()->Find("Hand/Weapon/" + weapon.Key());
    Object* glow = held ? held->Find(kGlow) : nullptr;
    _glow = glow ? glow->Get<Sprite>() : nullptr;
    for (int i = 0; i < kMaxStages; ++i) {
        _flashes[i] = held ? held->Find("Stage " + std::to_string(i + 1)) : nullptr;
    }
    _ready = 0;
}

void ChargeLight::Update(float dt, WeaponData2Base& weapon) {
    const auto stages = std::ranges::count_if(weapon.Charges, &WeaponCharge::IsWorthIt);
    Show(dt, weapon.ReadyStages(), static_cast<int>(stages), weapon.IsCharging());
}

void ChargeLight::Show(float dt, int ready, int stages, bool begun) {
    // Only a rise triggers the flash. When the count falls back to 0, _ready follows it, so the
    // next charge flashes again.
    if (ready > _ready) {
        _flash = kFlashSeconds;
        const int stage = std::min(ready, kMaxStages) - 1;
        if (const Ref<Object>& flash = _flashes[stage]) {
            flash->SetActive(false);  // starts the clip of the flash again
            flash->SetActive(true);
        }
        PlayOnce(kReady[stage], quastel::HeroManager::Instance->Owner());
    }
    _ready = ready;
    _flash -= dt;
    if (_glow) {
        // One ready step of three gives 0.33; the lower limit of 1 prevents a division by zero for
        // weapons without worthwhile steps.
        const float bright = static_cast<float>(ready) / static_cast<float>(std::max(stages, 1));
        _glow->White = _flash > 0;
        _glow->Tint.a = _flash > 0 ? 1 : begun ? std::max(kMinGlowOpacity, bright) : 0;
    }
}

}  // namespace pellorin
