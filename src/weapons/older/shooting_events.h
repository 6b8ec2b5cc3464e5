#pragma once

#include "bullets/older/bullet_attacks.h"

// What the hero's clips call for when he shoots or throws with an older weapon. He gets these when he first
// holds one that does.
namespace redev::quastel::behaviour {
class LinnerShoot;
}

namespace redev::quastel::arms {

// Fires from the muzzle.
class ShootAnimationEvent : public Component {
public:
    Ref<ShootProjectile> GunshootProjectile;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    void Shoot();
};

// The same for what he throws.
class ThrowAnimationEvent : public Component {
public:
    Ref<ShootProjectile> shootProjectile;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    void Throw();
};

// Once it is enabled, the hero shoots with it.
class ShootEventRegister : public Component {
public:
    Ref<quastel::ShootProjectile> ShootProjectile;

    void Fields(FieldList& fields) override { fields.Add("ShootProjectile", ShootProjectile); }
    void OnEnable() override;
};

// Flies to where the hero looks.
class ThrwoingProjectile : public Component {
public:
    Ref<behaviour::LinnerShoot> LinnerShoot;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// The hero's own: found beside his animator, where clips reach it, or made there. None without him.
template <class T>
T* HeroEvent() {
    Object* figure = IHero::Instance ? IHero::Instance->Figure() : nullptr;
    if (!figure) {
        return nullptr;
    }
    if (T* found = figure->Get<T>()) {
        return found;
    }
    T& made = figure->Add<T>();
    if constexpr (requires { made.Gunpoint; }) {
        made.Gunpoint = figure->Find("Hand");
    }
    if constexpr (requires { made.Pool; }) {
        made.Position = figure->Find("Hand");
    }
    return &made;
}

}  // namespace redev::quastel::arms
