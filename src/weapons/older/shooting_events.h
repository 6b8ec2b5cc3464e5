#pragma once

#include "bullets/older/bullet_attacks.h"

// Components that shoot or throw when the hero's clips call for it, with an older weapon. The hero gets them
// when he first holds a weapon that needs them.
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

// The same for things that the hero throws.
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

// The hero's own T: found beside his animator, where clips reach it, or made there. None without a hero.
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
