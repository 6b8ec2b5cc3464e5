#pragma once

#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "weapons/weapon_parts.h"

// Callbacks for the moment in which an attack's clip switches a part of the hero on: a hit box strikes, a
// bottle leaves the hand. Several weapons may share a part, so a callback only runs during a clip that its
// own weapon has started.
namespace pellorin {

class WeaponAnimationCallback {
public:
    std::string PathRelativeToAnimator;
    WeaponData2Base* WeaponData = nullptr;
    Ref<Object> Transform;  // the part on the hero
    Vec2 LookingTarget;     // where the hero aimed when the clip began

    explicit WeaponAnimationCallback(std::string path) : PathRelativeToAnimator(std::move(path)) {}
    virtual ~WeaponAnimationCallback() = default;

    virtual void OnEnable() = 0;
    virtual void Stop() {}    // called when the clip ends
    virtual void Update() {}  // called each frame while the clip plays
    // Begins to watch the part. If it is missing, the log says so, and the next clip looks for it again.
    virtual void Install();
    bool IsInstalled() const { return static_cast<bool>(_relay); }
    void Play();  // called when the attack's clip begins

private:
    class Relay;
    Ref<Relay> _relay;
};

// The part strikes from the moment in which the clip shows it. No weapon has it.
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

// An effect that stays where the clip has shown it, while the hero goes on.
class WorldSpaceEffect : public WeaponAnimationCallback {
public:
    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;

private:
    std::unique_ptr<Fx> _fx;
};

}  // namespace pellorin
