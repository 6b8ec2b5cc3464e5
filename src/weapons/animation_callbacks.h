#pragma once

#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "weapons/weapon_parts.h"

// Callbacks that run when an attack's clip enables a child object of the hero, for example to throw a bottle
// from his hand. Several weapons may share such an object, so a callback only runs during a clip that its own
// weapon has started.
namespace pellorin {

class WeaponAnimationCallback {
public:
    std::string PathRelativeToAnimator;
    WeaponData2Base* WeaponData = nullptr;
    Ref<Object> Transform;  // the hero's child object that the clip enables
    Vec2 LookingTarget;     // where the hero aimed when the clip began

    explicit WeaponAnimationCallback(std::string path) : PathRelativeToAnimator(std::move(path)) {}
    virtual ~WeaponAnimationCallback() = default;

    virtual void OnEnable() = 0;
    virtual void Stop() {}    // called when the clip ends
    virtual void Update() {}  // called each frame while the clip plays
    // Finds the object and watches it. If it is missing, the log says so, and the next clip tries again.
    virtual void Install();
    bool IsInstalled() const { return static_cast<bool>(_relay); }
    void Play();  // called when the attack's clip begins

private:
    class Relay;
    Ref<Relay> _relay;
};

// Makes the object strike as soon as the clip enables it. No weapon uses this class.
class WeaponWeaponAnimationOnEnableCallbackMelee : public WeaponAnimationCallback {
public:
    WeaponWeaponAnimationOnEnableCallbackMelee(std::string path, int damage)
        : WeaponAnimationCallback(std::move(path)), _damage(damage) {}
    void Install() override;
    void OnEnable() override;
    void Stop() override;

private:
    int _damage;
    Ref<Collider> _collider;
};

// An effect that stays where it appeared, even if the hero walks on.
class WorldSpaceEffect : public WeaponAnimationCallback {
public:
    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    std::unique_ptr<Fx> _fx;
};

}  // namespace pellorin
