#pragma once

#include <unordered_map>

#include "bullets/older/bullet_hell.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"

// The targets of the older bullets. Bullets don't look for targets: a receiver finds the bullets that touch
// it, wears them down, and calls an event, which acts on the hit.
namespace redev::quastel {
class Defensive;
class Offensive;
class TreePersonHurt;
}  // namespace redev::quastel

namespace redev::bullethell2d {

class BulletRecieverPosition;

// The effect of a bullet that touches a receiver. Called in every frame in which it touches.
class BulletHitEvent : public Component {
public:
    Ref<bullethell2d::BulletRecieverPosition> BulletRecieverPosition;
    Ref<BulletHellBullet> Bullet;

    virtual void Hitting() = 0;
};

// --- Receivers ---

// A circle that finds the bullets of a side.
class BulletRecieverPosition : public Component {
public:
    BulletHellFaction* FactionToFind = nullptr;
    Ref<bullethell2d::BulletHitEvent> BulletHitEvent;
    float Radius = 0.5f;
    float DamageToBullets = 1;  // per second

    void Fields(FieldList& fields) override;
    void Update(float dt) override { RuntimeUpdate(dt); }
    void RuntimeUpdate(float dt);
    void Update(BulletHellManager& manager, Vec2 localPosition, float dt);
};

// Lets a receiver find the bullets of one manager only.
class BulletRecieverPositionSingleBulletHellManager : public Component {
public:
    Ref<bullethell2d::BulletHellManager> BulletHellManager;
    Ref<bullethell2d::BulletRecieverPosition> BulletRecieverPosition;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Finds bullets by their colliders.
class BulletColliders : public Component {
public:
    std::vector<Ref<BulletHitter>> Bullets;

    void Fields(FieldList& fields) override { fields.Add("Bullets", Bullets); }
    void Start() override;
    BulletHitter* TryGet(const Collider& collider) const;

private:
    std::unordered_map<Ref<const Collider>, Ref<BulletHitter>> _hitters;
};

// A collider that wears down the bullets in it.
class BulletReciever : public Component {
public:
    static constexpr size_t kMaxTouched = 20;

    Ref<host::Collider> Collider;
    Ref<bullethell2d::BulletColliders> BulletColliders;
    float DamagePerSeconds = 1;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;

private:
    std::vector<host::Collider*> _touched;
};

// Wears down the bullets that touch the triggers of a body.
class BulletRecieverRigidbodyEvent : public Component {
public:
    Ref<Body> Rigidbody;
    Ref<bullethell2d::BulletColliders> BulletColliders;
    float DamagePerSeconds = 1;

    void Fields(FieldList& fields) override;
    void OnTriggerStay(Collider& other) override;
};

// --- Bullets with an attack ---

// Maps each bullet to its attack.
class BulletHellToOffensive : public Component {
public:
    std::unordered_map<Ref<BulletHellBullet>, Ref<quastel::Offensive>> Dicionary;

    static BulletHellToOffensive* Instance();
    static quastel::Offensive* Find(const Ref<BulletHellBullet>& bullet);
};

// Adds the bullets of its object's manager to the BulletHellToOffensive.
class BulletHellOffensive : public Component {
public:
    Ref<BulletHellManager> BulletManager;
    Ref<quastel::Offensive> Offensive;

    void Fields(FieldList& fields) override;
    void OnEnable() override { EditorSetup(); }
    void Start() override;
    void EditorSetup();
};

// Strikes a defender with the attack of the bullet that touches it. Each defender carries one.
class BulletHellDefensive : public BulletHitEvent {
public:
    Ref<quastel::Defensive> defensive;

    // Adds a BulletHellDefensive below the defender, with the width of its collider.
    static void AddTo(quastel::Defensive& defensive);

    void Fields(FieldList& fields) override { fields.Add("defensive", defensive); }
    void Start() override;
    void Update(float dt) override;
    void Hitting() override;
};

// Passes the damage of a bullet to the TreePersonHurt of the creature that the bullet hits.
class BulletHitEventDamageModule : public BulletHitEvent {
public:
    Ref<quastel::Offensive> offensive;  // the attacker of the last bullet

    void Hitting() override;

private:
    Ref<quastel::TreePersonHurt> _TreePersonHurt;
};

}  // namespace redev::bullethell2d
