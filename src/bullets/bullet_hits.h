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
    void RemoveIgnoring();  // forgets bullets that have ended
    bool IsOf(const BulletHellManager& manager) const { return _manager.lock().get() == &manager; }
    bool IsOver() const { return _manager.expired(); }

private:
    static constexpr int kNone = -1, kMaxIgnored = 10;

    std::weak_ptr<BulletHellManager> _manager;
    std::array<int, kMaxIgnored> _array;
    int _counter = 0;
};

// Receives the bullets that fly into a defender, at most one in a frame. The defender owns and updates this
// object.
class BulletHellTrigger {
public:
    float Radius = 0;              // 0: as large as the collider
    bool WillAttackBullet = true;  // true: bullets that hit the defender lose health
    bool RemovingBullets = false;  // true: bullets that hit the defender end at once
    float Ahead = 0;  // distance to the right at which a shield stops bullets; below 0: to the left
    std::vector<std::shared_ptr<BulletHellManager>> Ignoring;  // pools whose bullets never hit the defender
    bool Log = false;  // logs at each bullet the size of `Ignoring`, and "yes" if the bullet's pool is in it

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
    std::vector<IgnoringData> _hits;  // one for each pool that has hit the defender
};

// A node of the bullets' attack: takes health from a bullet that hits a monster, if the monster's
// WillConsumeBullets allows it.
class BulletConsume : public quastel::IOffensivePipeNode {
public:
    explicit BulletConsume(std::weak_ptr<BulletHellManager> manager) : _manager(std::move(manager)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    std::weak_ptr<BulletHellManager> _manager;
};

// Hits the creatures of the wild that the hero's bullets touch, because these creatures don't check for
// bullets.
void HitOlderReceivers(BulletHellManager& pool);

// Turns each bullet inside a circle into experience. The width of the circle is the scale of its object,
// which an effect enlarges.
class BulletClearer : public Component {
public:
    void FixedUpdate(float) override;
};

}  // namespace pellorin
