#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_data2.h"

// Weapons for the hero's off hand: bombs that explode together, and a flame thrower.
namespace pellorin {

// The first press of the key throws a bomb, which stays where it falls; the next press sets off all bombs.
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
