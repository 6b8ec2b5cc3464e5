#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_data2.h"

// Sub weapons: bombs that explode at the same time, and a flame thrower.
namespace pellorin {

// When the player presses the key, the hero throws a bomb, which stays where it lands. The next press makes
// it explode.
class Weapon_C4 : public WeaponData2 {
public:
    std::shared_ptr<BulletEmitter2RigidBody> Bombs;  // thrown by the clip
    std::string ExplosionPath = "Explode (1)";  // path of the explosion, relative to the weapon's template

    using WeaponData2::WeaponData2;
    void UpdateWith(float dt, MainEngine& engine) override;
    void UnEquip() override;

private:
    void Explode();

    std::unique_ptr<Fx> _explosions;
};

// Sprays drops of burning oil while the player holds the key. Where a drop lands, a fire remains.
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
