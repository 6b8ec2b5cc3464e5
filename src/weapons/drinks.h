#pragma once

#include "weapons/animation_callbacks.h"

// Actions that weapons perform when their key is released, among them drinking.
namespace pellorin {

// Plays a clip of the weapon, and runs a callback for each object that the clip enables.
class WeaponKeyUp : public IWeaponKeyUpBase {
public:
    std::string AnimationClip;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnable;
    int RequiredMana = 0;  // energy that the weapon must have; the callbacks consume it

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
