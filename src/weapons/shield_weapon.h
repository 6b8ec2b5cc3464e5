#pragma once

#include "weapons/shield_guard.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// A shield whose points belong to the weapon itself. No weapon is of this kind: the tables' shields are usual
// weapons with a `RaisingShield`.
class WeaponData2Shield : public WeaponData2 {
public:
    // Clips of the weapon's scene; `AnimationClipName` is the clip that holds the shield up.
    std::string ShieldHitAnimationName = "ShieldPunch";
    std::string ShieldSpritePath = "Hand/HandSprite (1)/ShieldType/WeaponSprite";  // flashes at a blocked hit
    int AbsorbDamageMax = 30;
    quastel::ShieldGuard Guard;  // drains in ten seconds and recovers in two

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
