#pragma once

#include <array>
#include <memory>
#include <vector>

#include "bullets/bullet_pool.h"
#include "combat/defensive.h"

// How bullets hit their targets.
namespace pellorin {

class GizmosList;

// Remembers the last ten bullets of a pool that have hit a defender, so that a bullet doesn't hit again while
// it flies through the defender.
class IgnoringData {
public:
    explicit IgnoringData(std::weak_ptr<BulletHellManager> manager) : _manager(std::move(manager)) {
        _array.fill(kNone);
    }
    void Ignore(int index);
    bool ShouldIgnore(int index) const;
    void RemoveIgnoring();  // forgets the bullets that have ended
    bool IsOf(const BulletHellManager& manager) const { return _manager.lock().get() == &manager; }
    bool IsOver() const { return _manager.expired(); }

private:
    static constexpr int kNone = -1, kMaxIgnored = 10;

    std::weak_ptr<BulletHellManager> _manager;
    std::array<int, kMaxIgnored> _array;
    int _counter = 0;
};

// Lets a defender be hit by bullets, by at most one in each frame. The defender owns and updates this object.
class BulletHellTrigger {
public:
    float Radius = 0;  // radius in units in which bullets hit; 0: the size of the defender's collider
    bool WillAttackBullet = true;  // true: bullets that hit the defender lose health
    bool RemovingBullets = false;  // true: bullets that hit the defender end at once
    // how far to the right of the defender its shield stops bullets, in units; negative: to the left
    float Ahead = 0;
    std::vector<std::shared_ptr<BulletHellManager>> Ignoring;  // pools whose bullets never hit the defender
    // for each bullet that hits, logs the size of `Ignoring`, and "yes" if the bullet's pool is in `Ignoring`
    bool Log = false;

    explicit BulletHellTrigger(quastel::Defensive& defensive) : _defensive(defensive) {}
    void CollideWith(const BulletHellFaction& side);
    bool ShouldIgnore(const BulletHellResult& result) const;
    void Ignore(const BulletHellResult& result);
    void ReleaseIgnoring();
    void DrawGizmos(GizmosList& gizmos) const;  // draws the circle in which bullets hit

private:
    BulletHellResult CollideFirstWith(const BulletHellFaction& side) const;
    bool IsImmuneTo(const BulletHellManager& pool) const;

    Ref<quastel::Defensive> _defensive;
    std::vector<IgnoringData> _hits;  // one for each pool whose bullets have hit the defender
};

// A step of the attack formula for bullets: a bullet that hits a monster loses health, if the monster's
// WillConsumeBullets allows it.
class BulletConsume : public quastel::IOffensivePipeNode {
public:
    explicit BulletConsume(std::weak_ptr<BulletHellManager> manager) : _manager(std::move(manager)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    std::weak_ptr<BulletHellManager> _manager;
};

// Lets the hero's bullets hit wild animals and plants. Monsters check by themselves whether a bullet touches
// them; animals and plants don't.
void HitOlderReceivers(BulletHellManager& pool);

// Turns each bullet inside a circle into an orb of experience. The scale of this object is the circle's
// width; a growing effect sets the scale.
class BulletClearer : public Component {
public:
    void FixedUpdate(float) override;
};

}  // namespace pellorin
