#pragma once

#include "combat/older_bullets.h"
#include "components/fx_manager.h"

// Parts that lie beside the older half's bullets, and their shooters.
namespace redev::quastel {

// Gives a bullet a newer attack, which hurts exactly while the bullet does.
class BulletOffensive : public Component {
public:
    Ref<host::Collider> AttackCaster;
    Ref<TriggerAttack_2> TriggerAttack;

    // Sets a bullet up with one, on the collider that hits.
    static BulletOffensive& AddTo(Bullet& bullet, const Faction& side);

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    Ref<Bullet> _Bullet;
};

// Ends its bullet when it bumps into anything, even if the bullet would bounce on.
class BulletMonringTestical : public Component {
public:
    Ref<quastel::Bullet> Bullet;

    void Fields(FieldList& fields) override { fields.Add("Bullet", Bullet); }
    void OnCollisionEnter(const Contact&) override { Bullet->End(); }
};

// Shoots when a clip says so. The derived class knows where to.
class ShootProjectile : public Component {
public:
    Ref<PoolBullets> Bullets;
    Ref<FxManager> FxShoot;
    Ref<Object> Gunpoint;

    void Fields(FieldList& fields) override;
    Bullet* Shoot();  // none where the pool is empty

protected:
    virtual void Shoot(Bullet& bullet) = 0;
};

}  // namespace redev::quastel
