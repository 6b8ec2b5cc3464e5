#pragma once

#include <unordered_map>

#include "bullets/older/bullet_hell.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"

// The targets of the older bullets. Bullets don't look for targets. Instead, a receiver finds the bullets
// that touch it, lowers their health, and calls an event that does the rest.
namespace redev::quastel {
class Defensive;
class Offensive;
class TreePersonHurt;
}  // namespace redev::quastel

namespace redev::bullethell2d {

class BulletRecieverPosition;

// Handles a bullet that touches a receiver. The receiver calls `Hitting` in each frame as long as the bullet
// touches it.
class BulletHitEvent : public Component {
public:
    Ref<bullethell2d::BulletRecieverPosition> BulletRecieverPosition;
    Ref<BulletHellBullet> Bullet;

    virtual void Hitting() = 0;
};

// --- Receivers ---

// A circle that finds the bullets of one side of the fight.
class BulletRecieverPosition : public Component {
public:
    BulletHellFaction* FactionToFind = nullptr;
    Ref<bullethell2d::BulletHitEvent> BulletHitEvent;
    float Radius = 0.5f;
    float DamageToBullets = 1;  // health that a bullet loses per second while it touches the receiver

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

// A collider that lowers the health of the bullets in it.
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

// Lowers the health of the bullets that touch the triggers of a body.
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

// Stores the attack of its manager's bullets in the BulletHellToOffensive. BulletHellDefensive finds it there
// when a bullet hits.
class BulletHellOffensive : public Component {
public:
    Ref<BulletHellManager> BulletManager;
    Ref<quastel::Offensive> Offensive;

    void Fields(FieldList& fields) override;
    void OnEnable() override { EditorSetup(); }
    void Start() override;
    void EditorSetup();
};

// Hits a defender with the attack of the bullet that touches it. Each defender has its own
// BulletHellDefensive.
class BulletHellDefensive : public BulletHitEvent {
public:
    Ref<quastel::Defensive> defensive;

    // Adds a child object with a BulletHellDefensive to the defender. It is as wide as the defender's
    // collider.
    static void AddTo(quastel::Defensive& defensive);

    void Fields(FieldList& fields) override { fields.Add("defensive", defensive); }
    void Start() override;
    void Update(float dt) override;
    void Hitting() override;
};

// Passes the damage of a bullet to the TreePersonHurt of the creature that the bullet hits.
class BulletHitEventDamageModule : public BulletHitEvent {
public:
    Ref<quastel::Offensive> offensive;  // the attack of the last bullet

    void Hitting() override;

private:
    Ref<quastel::TreePersonHurt> _TreePersonHurt;
};

}  // namespace redev::bullethell2d
