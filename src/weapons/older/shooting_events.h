#pragma once

#include "bullets/older/bullet_attacks.h"

// Components of the hero that shoot or throw with an older weapon when his clips call them. The hero gets
// such a component when he holds a weapon that needs it for the first time.
namespace redev::quastel::behaviour {
class LinnerShoot;
}

namespace redev::quastel::arms {

// Shoots with `GunshootProjectile` from the position of `Gunpoint`.
class ShootAnimationEvent : public Component {
public:
    Ref<ShootProjectile> GunshootProjectile;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    void Shoot();
};

// Like ShootAnimationEvent, but for things that the hero throws.
class ThrowAnimationEvent : public Component {
public:
    Ref<ShootProjectile> shootProjectile;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    void Throw();
};

// While this is enabled, the hero's clips shoot with this ShootProjectile.
class ShootEventRegister : public Component {
public:
    Ref<quastel::ShootProjectile> ShootProjectile;

    void Fields(FieldList& fields) override { fields.Add("ShootProjectile", ShootProjectile); }
    void OnEnable() override;
};

// When this is enabled, LinnerShoot aims at the point at which the hero looks.
class ThrwoingProjectile : public Component {
public:
    Ref<behaviour::LinnerShoot> LinnerShoot;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// Returns the component T of the hero, and creates it if it is missing. It is on the object that has his
// animator, because clips call its methods. Returns null if there is no hero.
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
