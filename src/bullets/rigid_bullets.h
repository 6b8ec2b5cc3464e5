#pragma once

#include <limits>

#include "bullets/bullet_emitter.h"
#include "host/physics/body.h"

// Arrows, bottles and other bullets that fall, bounce and hit the ground. There are only a few at a time, and
// each has a physics body.
namespace pellorin {

class BulletEmitter2RigidBody;
class BulletRigidBody;

// A bullet with a physics body, as the tables of weapons describe it. The paths are relative to the weapon's
// template.
struct RigidbodyBullet {
    std::string PrefabPath_relateToRoot;
    std::string CollidingFx_relateToRoot = "EndFx";
    int Damage = 10;
};

// Decides what happens to a bullet that has hit something solid.
class RigidBulletCollingDelegate {
public:
    virtual ~RigidBulletCollingDelegate() = default;
    virtual void Collide(BulletRigidBody& bullet, const host::Contact& contact) = 0;
};

// Makes the bullet bounce off, as fast as it was when it was shot.
class BouncingArrow : public RigidBulletCollingDelegate {
public:
    void Collide(BulletRigidBody& bullet, const host::Contact& contact) override;
};

// An additional effect of a bullet's hit, for example a puddle that stays there.
class RigidBodyBulletCollidingCallback {
public:
    virtual ~RigidBodyBulletCollidingCallback() = default;
    virtual void Initialize(BulletEmitter2RigidBody& emitter, Object& prefab, bool isHero) = 0;
    virtual void Collide(BulletRigidBody& bullet) = 0;
};

// One bullet with a physics body. Its emitter creates it once, and shoots it again and again; between two
// flights the bullet waits far away. The bullet updates itself, because its shooter may be dead or may have
// put the bow away.
class BulletRigidBody : public Component, public quastel::IHitCallback2 {
public:
    Ref<host::Body> Rigidbody;
    std::vector<Ref<host::Collider>> Colliders;  // disabled until the bullet has left the gun
    Ref<quastel::Offensive> Offensive;           // null: the bullet is harmless
    Vec2 StartPosition;
    float Age = 0;   // seconds in flight
    int Health = 0;  // number of hits until the bullet ends
    bool Alive = false;
    bool JustLaunched = false;  // true: the weapon must still set the values of this shot
    float OriginalSpeed = 0;
    std::shared_ptr<RigidBulletCollingDelegate> ColldingDelegate;

    void Setup(BulletEmitter2RigidBody& emitter, int damage, bool isHero);
    void Launch(Vec2 position, int health);
    void Toggle(bool on);
    void MoveOutOfSight();                   // moves the bullet out of sight
    void Die();                              // ends the bullet, and shows its end effect
    void AfterHit(bool isMeat, Vec2 place);  // called after a hit at `place`; `isMeat` only changes the sound
    void PointTo(Vec2 direction);
    bool Sticks() const { return Rigidbody->Kind == host::BodyKind::Kinematic; }  // stuck in a wall
    // Returns whether the wall in which the bullet sticks is still there. A shutter, for example, may have
    // opened.
    bool IsWallStillThere() const;
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt) override;
    void OnCollisionEnter(const host::Contact& contact) override;

private:
    // Enables or disables the bullet's attack. A bullet that waits must not hit anything.
    void SetAttacking(bool attacking);
    void Stick(const host::Contact& contact);

    BulletEmitter2RigidBody* _emitter = nullptr;  // the emitter that created the bullet, and ends it
    float _ownTurn = 0;
    Ref<host::Collider> _wall;  // the wall in which the bullet sticks
    host::Area _wallPlace;      // where that wall was when the bullet hit it
};

// Shoots bullets with physics bodies, one after the other.
class BulletEmitter2RigidBody : public BulletEmitter2 {
public:
    static constexpr int kUsualCount = 10;

    // --- Set by the tables ---
    int MaxCount = kUsualCount;
    float Distance = 1;  // range of the bullets in units
    // longest flight in seconds, so that bullets that hardly move also end
    float Seconds = std::numeric_limits<float>::infinity();
    // distance from the gun, in units, at which a bullet begins to hit things
    float DistanceEnableCollision = 0.2f;
    std::string PrefabPath_relateToRoot;
    int Take = 1;  // number of hits after which a bullet ends
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    std::vector<std::shared_ptr<DeBuff>> DeBuffs;
    float TriggerCooldown = 0.2f;  // seconds until a bullet may hit the same target again
    std::shared_ptr<Fx> CollidingFx = std::make_shared<Fx>();
    // true: the end effect appears in the middle of the target, not where the bullet is
    bool BurstsInTarget = false;
    std::vector<std::shared_ptr<RigidBodyBulletCollidingCallback>> CollidingCallbacks;
    std::string CollidingSfx, CollidingToMeatSfx;

    std::vector<Ref<BulletRigidBody>> Bullets;

    BulletEmitter2RigidBody() = default;
    ~BulletEmitter2RigidBody() override;
    std::shared_ptr<BulletEmitter2> Copy() const override;  // the copy has bullets of its own

    bool IsInstalled() const override;
    std::vector<Ref<quastel::Offensive>> Offensives() const override;
    using BulletEmitter2::Install;
    void Install(Object& root, bool isHero) override;
    void Install(WeaponData2Base& weapon) override;
    void AddNeeds(MonsterNeeds& needs) const override;
    using BulletEmitter2::Launch;
    void Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern) override;
    void Burst(Vec2 place);  // plays `CollidingFx`; its damage counts as damage by the weapon

private:
    BulletRigidBody& Make(const Object& prefab, Object& root, bool isHero);
    void DestroyBullets();

    int _index = 0;
};

}  // namespace pellorin
