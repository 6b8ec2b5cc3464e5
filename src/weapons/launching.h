#pragma once

#include <functional>

#include "bullets/bullet_emitter.h"
#include "components/game/path.h"
#include "weapons/animation_callbacks.h"
#include "weapons/energy.h"

// Parts of weapons that shoot bullets from the hero's hands.
namespace pellorin {

// Shoots the weapon's bullets when the attack's clip enables the muzzle, an object on the hero.
class WeaponBulletLaunch : public WeaponAnimationCallback {
public:
    int Consumes = 0;  // energy for each shot; 0: the emitter's cost
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void Install() override;
    void OnEnable() override;
    void Shoot();

    // Returns the cost of an attack after the changes by dishes.
    static int GetConsumes(const WeaponEnergy* energy, float consumes);
    // Consumes the energy and attacks, if the weapon has enough. An empty magazine is reloaded.
    static bool TryPay(WeaponData2Base& weapon, float consumes, const std::function<void()>& attack);
};

// A scattered spray of single shots with the bullets of any emitter. No weapon has it.
class EmeraldSplash {
public:
    static constexpr float kRate = 4;  // shots per second

    static BulletEmitPattern_Aim& EmitPattern();
    static void Update(float dt, BulletEmitter2& emitter) { emitter.Update(dt, EmitPattern(), kRate); }
    static void Launch(BulletEmitter2& emitter, Vec2 target, Vec2 gunPoint);
};

// Consumes the weapon's energy when the attack's clip enables the object at `path`.
class Consume : public WeaponAnimationCallback {
public:
    Consume(std::string path, int amount) : WeaponAnimationCallback(std::move(path)), _consume(amount) {}
    void OnEnable() override;

private:
    int _consume;
};

// Shoots a bullet when a charged attack is released. No weapon has it.
class WeaponChargeKeyUpToShootBullet : public WeaponChargeKeyUp {
public:
    RelativeToHeroAnimator GunpointPath;
    std::shared_ptr<BulletEmitter2> BulletEmitter;
    std::string AnimationName;

    void Initialize(WeaponData2Base& weapon, Object& heroAnimator) override;
    void KeyUp(WeaponCharge& charge) override;

private:
    Ref<Object> _gunPoint;
    const host::Clip* _clip = nullptr;
};

}  // namespace pellorin
