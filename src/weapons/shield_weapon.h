#pragma once

#include "weapons/shield_guard.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// A shield whose points belong to the weapon itself. Shields of the tables are usual weapons that raise one
// (raising_shield.h); this kind stands ready for others.
class WeaponData2Shield : public WeaponData2 {
public:
    // Clips of its scene; `AnimationClipName` is the one that holds it up.
    std::string ShieldHitAnimationName = "ShieldPunch";
    std::string ShieldSpritePath = "Hand/HandSprite (1)/ShieldType/WeaponSprite";  // flashes when it blocks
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
