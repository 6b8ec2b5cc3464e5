#pragma once

#include "weapons/animation_callbacks.h"

// Things that the hero does with a weapon when its key is let go, and drinks.
namespace pellorin {

// Plays a clip of the weapon, and what the clip then sets off.
class WeaponKeyUp : public IWeaponKeyUpBase {
public:
    std::string AnimationClip;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnable;
    int RequiredMana = 0;  // that must be there; the clip's callbacks take it

    void KeyUp(float dt, WeaponData2Base& weapon) override;
};

// Empties the weapon's energy, and heals the hero by a percentage of it.
class WeaponKeyUpOnEnableCallbackToHeal : public WeaponAnimationCallback {
public:
    int Percent = 0;
    pellorin::Fx Fx;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;
};

}  // namespace pellorin
