#pragma once

#include <array>
#include <optional>

#include "combat/battle_manager.h"
#include "components/fx.h"
#include "framework/pools.h"

namespace redev::quastel {

class DamageModuleCounter;
class TriggerAttack_2;

// A bullet of animals and older monsters: an object with a physics body. It waits in its owner's pool until
// it is launched. It ends after a number of hits, at a wall, or at the end of its range. If it has a
// TriggerAttack_2, this component hits the targets; otherwise the bullet itself does, with its own
// AttackData.
class Bullet : public RedevBehaviour,
               public IDefensive,
               public IOffensive,
               public IUpdate,
               public ISpawnee,
               public IUnparenter {
public:
    static constexpr std::string_view Description = "可穿透 {0}名敵人並提供 {1}";

    // --- What an editor sets ---
    Ref<Body> Rigidbody2D;
    Ref<host::Collider> AttackCaster;
    Ref<host::Collider> DamageReciever;  // other attacks can hit the bullet here; may be null
    // with this collider the bullet detects walls, which end it; may be null
    Ref<host::Collider> CollisionCollider;
    Ref<Fx> FxActive, StartFx, EndFx;
    std::vector<const quastel::Faction*> Excluding;  // sides that the bullet never hits
    std::shared_ptr<quastel::AttackData> Data;
    Ref<quastel::TriggerAttack_2> TriggerAttack_2;  // if set, this component hits the targets
    float Distance = 1;                             // how far the bullet flies at most, in units
    int Take = 1;                                   // number of hits after which the bullet ends; 0: no limit
    bool HasFletching = false;  // true: the bullet points in the direction in which it flies
    bool StopRigibody = true;   // false: the bullet bounces
    bool DebugLog = false;

    std::function<void(Bullet&)> BulletLanched, BulletEnded;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;
    void OnCollisionEnter(const Contact& contact) override;
    void UpdateWith(float dt) override;

    // `launcher` is the attacker's own collider, which the bullet never hits. `callback` may be null.
    void Launch(Vec3 position, const quastel::Faction& side, host::Collider* launcher,
                IHitCallback* callback);
    void Launch(Vec3 target, float speed, bool lookAt, Vec3 position, const quastel::Faction& side,
                host::Collider* launcher, IHitCallback* callback);
    void End();
    std::string Describe() const;

    bool UsingOldFormual() const { return !TriggerAttack_2; }
    void Spawning() override {}
    std::span<const Ref<Object>> ChildrenIncludingDetached() override;

    // --- As an attacker ---
    Vec3 PositionFrom() const override { return _startPosition; }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Rigidbody2D->Velocity(); }
    void HitCallback(const AttackResult& result) override;

    // --- As a target ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult&) override { ConsumePiercing(); }
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return _side; }
    void SetVelocity(Vec3 velocity) override { Rigidbody2D->SetVelocity(velocity.XY()); }

private:
    void ConsumePiercing();
    void LookAlong(Vec2 way);
    DamageModuleCounter* Counter();  // returns the module that counts the hits of TriggerAttack_2

    const quastel::Faction* _side = nullptr;
    Ref<host::Collider> _launcher;
    Ref<IHitCallback> _hitCallback;
    Vec3 _startPosition;
    int _count = 0;  // number of hits since the launch
    std::vector<Ref<host::Collider>> _hits;
    std::optional<Ref<DamageModuleCounter>> _counter;
    std::array<Ref<Object>, 3> _children;
};

class PoolBullet : public ComponentsPool<Bullet> {};
class PoolBullets : public DetachingPool<Bullet> {};

}  // namespace redev::quastel
