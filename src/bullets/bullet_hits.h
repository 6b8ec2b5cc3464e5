#pragma once

#include <array>
#include <memory>
#include <vector>

#include "bullets/bullet_pool.h"
#include "combat/defensive.h"

// How bullets meet their targets.
namespace pellorin {

class GizmosList;

// The last ten bullets of a pool that have hit a defender: a bullet that stays within him hits him once.
class IgnoringData {
public:
    explicit IgnoringData(std::weak_ptr<BulletHellManager> manager) : _manager(std::move(manager)) {
        _array.fill(kNone);
    }
    void Ignore(int index);
    bool ShouldIgnore(int index) const;
    void RemoveIgnoring();  // forgets those that have ended
    bool IsOf(const BulletHellManager& manager) const { return _manager.lock().get() == &manager; }
    bool IsOver() const { return _manager.expired(); }

private:
    static constexpr int kNone = -1, kMost = 10;

    std::weak_ptr<BulletHellManager> _manager;
    std::array<int, kMost> _array;
    int _counter = 0;
};

// Takes the bullets that fly into a defender: one a frame at most. The defender owns it and asks it.
class BulletHellTrigger {
public:
    float Radius = 0;              // 0: as large as the collider
    bool WillAttackBullet = true;  // bullets that hit it are worn down
    bool RemovingBullets = false;  // or end at once
    float Ahead = 0;  // units before it, to the right, at which a shield stops bullets; to the left: below 0
    std::vector<std::shared_ptr<BulletHellManager>> Ignoring;  // never hit it
    bool Log = false;  // logs how many those are as a bullet comes, and "yes" where it is one of theirs

    explicit BulletHellTrigger(quastel::Defensive& defensive) : _defensive(defensive) {}
    void CollideWith(const BulletHellFaction& side);
    bool ShouldIgnore(const BulletHellResult& result) const;
    void Ignore(const BulletHellResult& result);
    void ReleaseIgnoring();
    void DrawGizmos(GizmosList& gizmos) const;  // how far it reaches

private:
    BulletHellResult CollideFirstWith(const BulletHellFaction& side) const;
    bool IsImmuneTo(const BulletHellManager& pool) const;

    Ref<quastel::Defensive> _defensive;
    std::vector<IgnoringData> _hits;  // one for each pool that has hit it
};

// Wears down bullets that hit monsters, as a part of the hit. Some monsters don't wear them down.
class BulletConsume : public quastel::IOffensivePipeNode {
public:
    explicit BulletConsume(std::weak_ptr<BulletHellManager> manager) : _manager(std::move(manager)) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    std::weak_ptr<BulletHellManager> _manager;
};

// Creatures of the wild know nothing of bullets: this hits those that the hero's bullets touch.
void HitOlderReceivers(BulletHellManager& pool);

// Turns each bullet within a sphere into experience. Its object is the sphere, as wide as its scale; an
// effect lets it grow.
class BulletClearer : public Component {
public:
    void FixedUpdate(float) override;
};

}  // namespace pellorin
