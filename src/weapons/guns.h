#pragma once

#include "bullets/emit_patterns.h"
#include "weapons/animation_callbacks.h"
#include "weapons/weapon_data2.h"

// Guns whose shot is its own flash: it hurts all that stand in it, and no bullet flies on.
namespace pellorin {

// Lets a flash burst before the gun for each bullet of a shot, in a fan around where the hero aims. The clip
// that shoots switches its part on.
class OnEnableToLaunchSmgEffect : public WeaponAnimationCallback {
public:
    RelativeToHeroAnimator GunPoint;
    std::string FlashPath;  // below the weapon's template

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    BulletEmitPattern_Aim _pattern;
    std::unique_ptr<Fx> _flashes;
};

// A wave that goes straight ahead and strikes on its way. Its owner moves it each frame. No weapon has it.
class BulletWave2 {
public:
    int distance = 1;  // units, after which it ends
    Ref<Object> Transform;
    Ref<quastel::Offensive> Offensive;
    Vec2 Velocity, StartPosition;
    std::shared_ptr<Fx> FxEnd;

    void Update(float dt);
    void Destroy();
};

class WeaponData2Gun : public WeaponData2 {
public:
    std::string GunShotFx = "smgExampleHit", GunShotFxParent = "HitFxLeft";  // the flash, and at which hand
    RelativeToHeroAnimator Gunpoint;

    using WeaponData2::WeaponData2;

protected:
    void Initialize() override;
};

}  // namespace pellorin
