#pragma once

#include <functional>

#include "bullets/bullet_emitter.h"
#include "components/game/path.h"
#include "weapons/animation_callbacks.h"
#include "weapons/energy.h"

// Parts for weapons that shoot bullets.
namespace pellorin {

// Shoots the weapon's bullets when the clip of an attack activates the muzzle, a child object of the hero.
class WeaponBulletLaunch : public WeaponAnimationCallback {
public:
    int Consumes = 0;  // how much energy each shot needs; if 0, the cost in `BulletEmitter` is used
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void Install() override;
    void OnEnable() override;
    void Shoot();

    // Returns the cost of an attack, including the changes by dishes.
    static int GetConsumes(const WeaponEnergy* energy, float consumes);
    // If the weapon has enough energy for the attack, attacks, takes the energy, and returns true. Otherwise
    // returns false, and reloads the weapon if it has a magazine.
    static bool TryPay(WeaponData2Base& weapon, float consumes, const std::function<void()>& attack);
};

// Shoots single bullets in random directions. It can use the bullets of any emitter. No weapon uses it.
class EmeraldSplash {
public:
    static constexpr float kRate = 4;  // shots per second

    static BulletEmitPattern_Aim& EmitPattern();
    static void Update(float dt, BulletEmitter2& emitter) { emitter.Update(dt, EmitPattern(), kRate); }
    static void Launch(BulletEmitter2& emitter, Vec2 target, Vec2 gunPoint);
};

// Consumes the weapon's energy when the clip of an attack activates the object at `path`.
class Consume : public WeaponAnimationCallback {
public:
    Consume(std::string path, int amount) : WeaponAnimationCallback(std::move(path)), _consume(amount) {}
    void OnEnable() override;

private:
    int _consume;
};

// Shoots a bullet when the player releases the key of a charged attack. No weapon uses it.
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
