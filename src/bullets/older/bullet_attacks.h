#pragma once

#include "combat/older_bullets.h"
#include "components/fx_manager.h"

// Components for the bullets of the older game, and for the objects that shoot them.
namespace redev::quastel {

// Gives an older bullet an attack of the newer kind. The attack is enabled only while the bullet can hit.
class BulletOffensive : public Component {
public:
    Ref<host::Collider> AttackCaster;
    Ref<TriggerAttack_2> TriggerAttack;

    // Adds this component to a bullet, and an attack that uses the bullet's own `AttackCaster` as its hit
    // box.
    static BulletOffensive& AddTo(Bullet& bullet, const Faction& side);

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    Ref<Bullet> _Bullet;
};

// Ends a bullet when it touches anything solid, even if it is a bullet that bounces.
class BulletMonringTestical : public Component {
public:
    Ref<quastel::Bullet> Bullet;

    void Fields(FieldList& fields) override { fields.Add("Bullet", Bullet); }
    void OnCollisionEnter(const Contact&) override { Bullet->End(); }
};

// Shoots a bullet when a clip calls it. The derived class sets the direction.
class ShootProjectile : public Component {
public:
    Ref<PoolBullets> Bullets;
    Ref<FxManager> FxShoot;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    Bullet* Shoot();  // returns null if the pool is empty

protected:
    virtual void Shoot(Bullet& bullet) = 0;
};

}  // namespace redev::quastel
