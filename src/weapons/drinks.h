#pragma once

#include "weapons/animation_callbacks.h"

// Actions of weapons that happen when the key is released, such as drinking.
namespace pellorin {

// Plays a clip of the weapon. Runs a callback for each object that the clip activates.
class WeaponKeyUp : public IWeaponKeyUpBase {
public:
    std::string AnimationClip;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnable;
    int RequiredMana = 0;  // how much energy the weapon must have; the callbacks consume it

    void KeyUp(float dt, WeaponData2Base& weapon) override;
};

// Uses up all energy of the weapon, and heals the hero by a percentage of it.
class WeaponKeyUpOnEnableCallbackToHeal : public WeaponAnimationCallback {
public:
    int Percent = 0;
    pellorin::Fx Fx;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;
};

}  // namespace pellorin
