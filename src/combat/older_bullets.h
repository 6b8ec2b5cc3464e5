#pragma once

#include "combat/battle_manager.h"
#include "components/fx.h"
#include "framework/pools.h"

namespace redev::quastel {

// A projectile with a body of its own, as creatures and older monsters shoot it. It lies ready in its owner's
// pool, flies once it is launched, and ends where it has hit enough, where it hits a wall, or after its
// range. PENDING: the newer formula judges the hits of those that carry a newer attack
class Bullet : public RedevBehaviour, public IDefensive, public IOffensive, public IUpdate {
public:
    // --- What an editor sets ---
    Ref<Body> Rigidbody2D;
    Ref<host::Collider> AttackCaster;
    Ref<host::Collider> DamageReciever;     // through which it can be struck down; may be missing
    Ref<host::Collider> CollisionCollider;  // that walls stop; may be missing
    Ref<Fx> FxActive, StartFx, EndFx;
    std::vector<const quastel::Faction*> Excluding;  // are never hit
    std::shared_ptr<quastel::AttackData> Data;
    float Distance = 1;         // units
    int Take = 1;               // hits until it ends; 0: it pierces everybody
    bool HasFletching = false;  // it turns along its way
    bool StopRigibody = true;   // off: it bounces on

    std::function<void(Bullet&)> BulletLanched, BulletEnded;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;
    void OnCollisionEnter(const Contact& contact) override;
    void UpdateWith(float dt) override;

    // `launcher` is never hit. Who is called back may be none.
    void Launch(Vec3 position, const quastel::Faction& side, host::Collider* launcher,
                IHitCallback* callback);
    void Launch(Vec3 target, float speed, bool lookAt, Vec3 position, const quastel::Faction& side,
                host::Collider* launcher, IHitCallback* callback);
    void End();

    // --- As one who hits ---
    Vec3 PositionFrom() const override { return _startPosition; }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Rigidbody2D->Velocity(); }
    void HitCallback(const AttackResult& result) override;

    // --- As one who is hit ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult&) override { ConsumePiercing(); }
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return _side; }
    void SetVelocity(Vec3 velocity) override { Rigidbody2D->SetVelocity(velocity.XY()); }

private:
    void ConsumePiercing();
    void LookAlong(Vec2 way);

    const quastel::Faction* _side = nullptr;
    Ref<host::Collider> _launcher;
    Ref<IHitCallback> _hitCallback;
    Vec3 _startPosition;
    int _count = 0;  // hits of this flight
    std::vector<Ref<host::Collider>> _hits;
};

class PoolBullet : public ComponentsPool<Bullet> {};
class PoolBullets : public DetachingPool<Bullet> {};

}  // namespace redev::quastel
