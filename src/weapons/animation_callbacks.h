#pragma once

#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "weapons/weapon_parts.h"

// Callbacks that run when the clip of an attack activates a child object of the hero, for example to throw a
// bottle from his hand. Several weapons may use the same child object. So a callback only runs if its own
// weapon has started the clip.
namespace pellorin {

class WeaponAnimationCallback {
public:
    std::string PathRelativeToAnimator;
    WeaponData2Base* WeaponData = nullptr;
    Ref<Object> Transform;  // the child object of the hero that the clip activates
    Vec2 LookingTarget;     // where the hero aimed when the clip began

    explicit WeaponAnimationCallback(std::string path) : PathRelativeToAnimator(std::move(path)) {}
    virtual ~WeaponAnimationCallback() = default;

    virtual void OnEnable() = 0;
    virtual void Stop() {}    // called when the clip ends
    virtual void Update() {}  // called each frame while the clip plays
    // Finds the hero's child object at `PathRelativeToAnimator`, and adds this callback to it. If there is no
    // such object, logs this, and tries again at the next clip.
    virtual void Install();
    bool IsInstalled() const { return static_cast<bool>(_relay); }
    void Play();  // called when the attack's clip begins

private:
    class Relay;
    Ref<Relay> _relay;
};

// Makes the object hit targets as soon as the clip activates it. No weapon uses this class.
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

// An effect that stays in the place where it has appeared, even if the hero moves on.
class WorldSpaceEffect : public WeaponAnimationCallback {
public:
    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    std::unique_ptr<Fx> _fx;
};

}  // namespace pellorin
