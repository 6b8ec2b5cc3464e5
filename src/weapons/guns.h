#pragma once

#include "bullets/emit_patterns.h"
#include "weapons/animation_callbacks.h"
#include "weapons/weapon_data2.h"

// Guns without bullets. Their muzzle flash hurts everything that it touches.
namespace pellorin {

// Shows a muzzle flash for each bullet of a shot. The flashes form a fan around the direction in which the
// hero aims. This runs when the clip of the shot activates the object at `PathRelativeToAnimator`.
class OnEnableToLaunchSmgEffect : public WeaponAnimationCallback {
public:
    RelativeToHeroAnimator GunPoint;
    std::string FlashPath;  // path of the flash, relative to the weapon's template

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    BulletEmitPattern_Aim _pattern;
    std::unique_ptr<Fx> _flashes;
};

// A wave that moves straight ahead and hits everything on its way. Its owner moves it in each frame. No
// weapon uses it.
class BulletWave2 {
public:
    int distance = 1;  // how far the wave moves, in units
    Ref<Object> Transform;
    Ref<quastel::Offensive> Offensive;
    Vec2 Velocity, StartPosition;
    std::shared_ptr<Fx> FxEnd;

    void Update(float dt);
    void Destroy();
};

class WeaponData2Gun : public WeaponData2 {
public:
    // Names of the muzzle flash, and of its parent object in the hero's hand.
    std::string GunShotFx = "smgExampleHit", GunShotFxParent = "HitFxLeft";
    RelativeToHeroAnimator Gunpoint;

    using WeaponData2::WeaponData2;

protected:
    void Initialize() override;
};

}  // namespace pellorin
