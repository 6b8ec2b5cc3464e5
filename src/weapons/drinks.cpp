/*
 * Releasing the key plays the clip if the energy suffices; the clip's callbacks then do the work,
 * such as healing.
 */
#include "weapons/drinks.h"

#include "combat/defensive.h"
#include "hero/hero_manager.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void WeaponKeyUp::KeyUp(float, WeaponData2Base& weapon) {
    if (!weapon.Energy->IsEnough(static_cast<float>(RequiredMana))) {
        weapon.Energy->PlayNotEnough();
        return;
    }
    weapon.Play(weapon.AnimationLayer, weapon.Asset()->FindClip(AnimationClip), OnEnable);
}

void WeaponKeyUpOnEnableCallbackToHeal::OnEnable() {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!hero || hero->IsDead()) {
        return;
    }
    WeaponEnergy& energy = *WeaponData->Energy;
    // The amount must be read before the energy is emptied, as the healing depends on it.
    const float drunk = energy.Value();
    energy.SetValue(0);
    auto& health = hero->Defensive->CurrentHealth;
    // With 50 energy and 20 percent, the hero gains 10 health; the clamp then keeps it within its
    // limits.
    health.value += drunk * 0.01f * static_cast<float>(Percent);
    health.clamp();
    if (!Fx.IsValid()) {
        Fx.Install(*WeaponData->Asset()->Prefab, true);
    }
    Fx.Launch(hero->WorldPosition());
}

}  // namespace pellorin
