#pragma once

#include "bullets/emit_patterns.h"
#include "weapons/animation_callbacks.h"
#include "weapons/weapon_data2.h"

// Guns without bullets: their muzzle flash hurts all that it touches.
namespace pellorin {

// Shows a muzzle flash for each bullet of a shot, in a fan around the direction in which the hero aims. It
// runs when the shot's clip enables the object at `PathRelativeToAnimator`.
class OnEnableToLaunchSmgEffect : public WeaponAnimationCallback {
public:
    RelativeToHeroAnimator GunPoint;
    std::string FlashPath;  // path below the weapon's template

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    BulletEmitPattern_Aim _pattern;
    std::unique_ptr<Fx> _flashes;
};

// A wave that goes straight ahead and strikes on its way. Its owner moves it each frame. No weapon has it.
class BulletWave2 {
public:
    int distance = 1;  // units that the wave travels
    Ref<Object> Transform;
    Ref<quastel::Offensive> Offensive;
    Vec2 Velocity, StartPosition;
    std::shared_ptr<Fx> FxEnd;

    void Update(float dt);
    void Destroy();
};

class WeaponData2Gun : public WeaponData2 {
public:
    // The flash, and its parent below the hero's hand.
    std::string GunShotFx = "smgExampleHit", GunShotFxParent = "HitFxLeft";
    RelativeToHeroAnimator Gunpoint;

    using WeaponData2::WeaponData2;

protected:
    void Initialize() override;
};

}  // namespace pellorin
