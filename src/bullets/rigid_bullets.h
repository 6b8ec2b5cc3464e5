#pragma once

#include <limits>

#include "bullets/bullet_emitter.h"
#include "host/physics/body.h"

// Arrows, bottles and other bullets that fall, bounce and strike the ground: few, and each a body of its own.
namespace pellorin {

class BulletEmitter2RigidBody;
class BulletRigidBody;

// A table's record of such a bullet, with paths from the shooter's template.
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

// Makes the bullet bounce off with its speed from the shot.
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

// A component of one such bullet. Its emitter creates it once, and shoots it again and again; between two
// flights it waits far away. It flies and ends by itself, because its shooter may be dead or may have put the
// bow away.
class BulletRigidBody : public Component, public quastel::IHitCallback2 {
public:
    Ref<host::Body> Rigidbody;
    std::vector<Ref<host::Collider>> Colliders;  // disabled until the bullet has left the gun
    Ref<quastel::Offensive> Offensive;           // null: it is harmless
    Vec2 StartPosition;
    float Age = 0;   // seconds in flight
    int Health = 0;  // hits left until it ends
    bool Alive = false;
    bool JustLaunched = false;  // true until a bow has set its values
    float OriginalSpeed = 0;
    std::shared_ptr<RigidBulletCollingDelegate> ColldingDelegate;

    void Setup(BulletEmitter2RigidBody& emitter, int damage, bool isHero);
    void Launch(Vec2 position, int health);
    void Toggle(bool on);
    void Retire();                         // moves it out of sight
    void Die();                            // ends it with its end effect
    void Strike(bool isMeat, Vec2 place);  // called when it has hit something at `place`
    void PointTo(Vec2 direction);
    bool Sticks() const { return Rigidbody->Kind == host::BodyKind::Kinematic; }  // it is stuck in a wall
    bool HasHold() const;  // whether that wall is still there: a shutter may go
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt) override;
    void OnCollisionEnter(const host::Contact& contact) override;

private:
    void SetAttacking(bool attacking);  // `attacking`: while it flies; a waiting bullet finds no targets
    void Stick(const host::Contact& contact);

    BulletEmitter2RigidBody* _emitter = nullptr;  // the emitter that created the bullet, and ends it
    float _ownTurn = 0;
    Ref<host::Collider> _wall;  // the wall in which it sticks,
    host::Area _wallPlace;      // and the place of the wall at that time
};

// Shoots such bullets in turn.
class BulletEmitter2RigidBody : public BulletEmitter2 {
public:
    static constexpr int kUsualCount = 10;

    // --- Set by the tables ---
    int MaxCount = kUsualCount;
    float Distance = 1;                                      // units that they fly
    float Seconds = std::numeric_limits<float>::infinity();  // longest flight, for bullets that hardly move
    float DistanceEnableCollision = 0.2f;  // units from the gun from which on they touch things
    std::string PrefabPath_relateToRoot;
    int Take = 1;  // hits that a bullet survives
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    std::vector<std::shared_ptr<DeBuff>> DeBuffs;
    float TriggerCooldown = 0.2f;  // seconds until it may hit the same target again
    std::shared_ptr<Fx> CollidingFx = std::make_shared<Fx>();
    bool BurstsInTarget = false;  // true: the effect is in the target, not where the bullet has hit it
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
    void Burst(Vec2 place);  // shows the effect of a bullet's end, which may attack for the weapon

private:
    BulletRigidBody& Make(const Object& prefab, Object& root, bool isHero);
    void DestroyBullets();

    int _index = 0;
};

}  // namespace pellorin
