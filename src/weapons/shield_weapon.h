#pragma once

#include "weapons/shield_guard.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// A shield whose health belongs to the weapon itself. No weapon uses this class: the shields in the tables
// are of class `WeaponData2` and have a `RaisingShield`.
class WeaponData2Shield : public WeaponData2 {
public:
    // The hero's clip for a punch with the shield. The clip `AnimationClipName` shows how he holds the shield
    // up.
    std::string ShieldHitAnimationName = "ShieldPunch";
    // This sprite flashes when the shield has blocked a hit.
    std::string ShieldSpritePath = "Hand/HandSprite (1)/ShieldType/WeaponSprite";
    int AbsorbDamageMax = 30;
    quastel::ShieldGuard Guard;  // lasts ten seconds while the hero holds it up, and recovers in two

    WeaponData2Shield();
    bool HasPoints() const { return Guard.Shield && Guard.Shield->AbsorbDamageCurrent > 0; }
    void UpdateWith(float dt, MainEngine& engine) override;

protected:
    void Initialize() override;
    void Attached(quastel::HeroManager& hero) override;
    void Hide() override;

private:
    void AddBar(quastel::HeroManager& hero);

    Ref<Object> _bar;
};

}  // namespace pellorin
