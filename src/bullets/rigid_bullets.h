#pragma once

#include <limits>

#include "bullets/bullet_emitter.h"
#include "host/physics/body.h"

// Arrows, bottles and other bullets that fall, bounce and strike the ground: few, and each a body of its own.
namespace pellorin {

class BulletEmitter2RigidBody;
class BulletRigidBody;

// A table's record of such a bullet, by names below the shooter's template.
struct RigidbodyBullet {
    std::string PrefabPath_relateToRoot;
    std::string CollidingFx_relateToRoot = "EndFx";
    int Damage = 10;
};

// Decides what becomes of a bullet that has struck something solid.
class RigidBulletCollingDelegate {
public:
    virtual ~RigidBulletCollingDelegate() = default;
    virtual void Collide(BulletRigidBody& bullet, const host::Contact& contact) = 0;
};

// The bullet bounces off, as fast as it was shot.
class BouncingArrow : public RigidBulletCollingDelegate {
public:
    void Collide(BulletRigidBody& bullet, const host::Contact& contact) override;
};

// Does something more wherever a bullet strikes.
class RigidBodyBulletCollidingCallback {
public:
    virtual ~RigidBodyBulletCollidingCallback() = default;
    virtual void Initialize(BulletEmitter2RigidBody& emitter, Object& prefab, bool isHero) = 0;
    virtual void Collide(BulletRigidBody& bullet) = 0;
};

// One such bullet, on its object. Its emitter makes it once and shoots it again and again; between two
// flights it rests far away. It flies and ends by itself, because its shooter may be dead, or have put his
// bow away.
class BulletRigidBody : public Component, public quastel::IHitCallback2 {
public:
    Ref<host::Body> Rigidbody;
    std::vector<Ref<host::Collider>> Colliders;  // off until it is clear of the gun
    Ref<quastel::Offensive> Offensive;           // none: it is harmless
    Vec2 StartPosition;
    float Age = 0;   // seconds in flight
    int Health = 0;  // hits that are left
    bool Alive = false;
    bool JustLaunched = false;  // until a bow has tuned it
    float OriginalSpeed = 0;
    std::shared_ptr<RigidBulletCollingDelegate> ColldingDelegate;

    void Setup(BulletEmitter2RigidBody& emitter, int damage, bool isHero);
    void Launch(Vec2 position, int health);
    void Toggle(bool on);
    void Retire();                         // out of sight
    void Die();                            // with its end effect
    void Strike(bool isMeat, Vec2 place);  // it has hit something there
    void PointTo(Vec2 direction);
    bool Sticks() const { return Rigidbody->Kind == host::BodyKind::Kinematic; }  // in a wall
    bool HasHold() const;  // whether that wall is still there: a shutter may go
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt) override;
    void OnCollisionEnter(const host::Contact& contact) override;

private:
    void SetAttacking(bool attacking);  // at rest it looks for no targets
    void Stick(const host::Contact& contact);

    BulletEmitter2RigidBody* _emitter = nullptr;  // makes it, and ends it
    float _ownTurn = 0;
    Ref<host::Collider> _wall;  // in which it sticks,
    host::Area _wallPlace;      // and where that was
};

// Shoots such bullets in turn.
class BulletEmitter2RigidBody : public BulletEmitter2 {
public:
    static constexpr int kUsualCount = 10;

    // --- What the tables say ---
    int MaxCount = kUsualCount;
    float Distance = 1;                                      // how far they fly
    float Seconds = std::numeric_limits<float>::infinity();  // and how long, for bullets that hardly move
    float DistanceEnableCollision = 0.2f;                    // from the gun, where they begin to touch things
    std::string PrefabPath_relateToRoot;
    int Take = 1;  // hits that one survives
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    std::vector<std::shared_ptr<DeBuff>> DeBuffs;
    float TriggerCooldown = 0.2f;  // seconds until it may hit the same target again
    std::shared_ptr<Fx> CollidingFx = std::make_shared<Fx>();
    bool BurstsInTarget = false;  // and not where it has hit the target
    std::vector<std::shared_ptr<RigidBodyBulletCollidingCallback>> CollidingCallbacks;
    std::string CollidingSfx, CollidingToMeatSfx;

    std::vector<Ref<BulletRigidBody>> Bullets;

    BulletEmitter2RigidBody() = default;
    ~BulletEmitter2RigidBody() override;
    std::shared_ptr<BulletEmitter2> Copy() const override;  // with bullets of its own

    bool IsInstalled() const override;
    std::vector<Ref<quastel::Offensive>> Offensives() const override;
    using BulletEmitter2::Install;
    void Install(Object& root, bool isHero) override;
    void Install(WeaponData2Base& weapon) override;
    void AddNeeds(MonsterNeeds& needs) const override;
    using BulletEmitter2::Launch;
    void Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern) override;
    void Burst(Vec2 place);  // the effect of a bullet's end, which may attack for the weapon

private:
    BulletRigidBody& Make(const Object& prefab, Object& root, bool isHero);
    void DestroyBullets();

    int _index = 0;
};

}  // namespace pellorin
