#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_data2.h"

// Weapons of the other hand that throw and spray by rules of their own.
namespace pellorin {

// The first press throws a bomb, which lies where it falls; the next one sets all of them off.
class Weapon_C4 : public WeaponData2 {
public:
    std::shared_ptr<BulletEmitter2RigidBody> Bombs;  // released by the throw's clip
    std::string ExplosionPath = "Explode (1)";       // path below the weapon's template

    using WeaponData2::WeaponData2;
    void UpdateWith(float dt, MainEngine& engine) override;
    void UnEquip() override;

private:
    void Explode();

    std::unique_ptr<Fx> _explosions;
};

// Sprays burning oil while its key is held. A fire stays where a glob lands.
class FlameThrower : public WeaponData2 {
public:
    std::shared_ptr<BulletEmitter2RigidBody> Globs;

    using WeaponData2::WeaponData2;
    void UpdateWith(float dt, MainEngine& engine) override;
    void Render(float dt, MainEngine& engine) override;

protected:
    void Attached(quastel::HeroManager& hero) override;

private:
    class Roar;
    Ref<Roar> _roar;
    float _cooldown = 0;
};

}  // namespace pellorin
