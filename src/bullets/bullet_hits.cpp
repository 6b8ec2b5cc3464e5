/*
 * Finds the bullets that touch a defender, a wild creature or a clearing sphere, and applies the
 * results. A trigger takes one bullet per call, passes it to the attack formula, may damage the
 * bullet, and then remembers it so that it doesn't strike again. The memory holds bullet indexes
 * per pool and must be released regularly, because pools reuse indexes. Wild creatures get their
 * hits through a bridge component, and the clearer turns bullets into orbs.
 */
#include "bullets/bullet_hits.h"

#include <algorithm>

#include "bullets/experience_bullets.h"
#include "combat/attack_formula.h"
#include "combat/faction.h"
#include "combat/older_hits.h"
#include "combat/shell.h"
#include "components/game/gizmos.h"
#include "engine/asset_manager.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "monsters/monster.h"

namespace pellorin {
namespace {

constexpr float kHitDamage = 50;  // health that a bullet loses each time it hits something
constexpr float kMinSphereWidth = 0.02f;

}  // namespace

// --- IgnoringData ---

void IgnoringData::Ignore(int index) {
    _array[_counter] = index;
    // The array is a ring: after kMaxIgnored entries the oldest is overwritten, and that bullet
    // can hit again.
    _counter = (_counter + 1) % kMaxIgnored;
}

bool IgnoringData::ShouldIgnore(int index) const {
    return std::ranges::find(_array, index) != _array.end();
}

void IgnoringData::RemoveIgnoring() {
    const std::shared_ptr<BulletHellManager> manager = _manager.lock();
    for (int& index : _array) {
        // Frees the entries of bullets that have ended, so that a new bullet with the same index
        // can hit. If the pool is gone, all entries are freed.
        if (!manager || !manager->IsActive(index)) {
            index = kNone;
        }
    }
}

// --- BulletHellTrigger ---

BulletHellResult BulletHellTrigger::CollideFirstWith(const BulletHellFaction& side) const {
    const host::Collider& shape = *_defensive->Collider;
    std::optional<host::Area> box;
    for (const auto& pool : side.Managers()) {
        if (!pool) {
            continue;
        }
        // The area is worked out at most once per call, and not at all if the side has no pools.
        if (!box) {
            box = quastel::Shell::AreaAround(shape);
        }
        const Vec2 half = box->Size() * 0.5f;
        // The box is used only for a box collider without a Radius. Otherwise a circle is tested;
        // without a Radius it takes the larger half of the area, so 2 by 1 units gives a radius of
        // 1.
        BulletHellResult found = Radius == 0 && dynamic_cast<const host::BoxCollider*>(&shape)
                                     ? pool->CollideFirst(*box)
                                     : pool->CollideFirst(Radius > 0 ? Radius : std::max(half.x, half.y),
                                                          _defensive->WolrdPosition());
        if (!found.IsValid() && Ahead != 0) {
            found = pool->CollideNext(*box, Ahead);
        }
        // An immune pool doesn't end the search, so bullets of later pools can still hit.
        if (found.IsValid() && !IsImmuneTo(*pool)) {
            return found;
        }
    }
    return {};
}

void BulletHellTrigger::DrawGizmos(GizmosList& gizmos) const {
    constexpr Color kGreen{0, 1, 0, 1};
    const host::Area body = _defensive->Collider->Bounds();
    if (Radius > 0) {
        gizmos.Draw(_defensive->WolrdPosition(), Vec2{2, 2} * Radius, kGreen);
    } else {
        gizmos.Draw(body.Center(), body.Size(), kGreen);
    }
}

void BulletHellTrigger::CollideWith(const BulletHellFaction& side) {
    BulletHellResult hit = CollideFirstWith(side);
    if (!hit.IsValid() || ShouldIgnore(hit)) {
        return;
    }
    // Holds the pool for the rest of the call, because the attack can have effects that release it
    // elsewhere.
    const std::shared_ptr<BulletHellManager> pool = hit.Manager->shared_from_this();
    // Must be set before Push, because damage modules such as BulletConsume read the bullet from
    // the attacker.
    pool->Offensive->BulletResult = hit;
    quastel::AttackFormulaManager::Instance().Push(*pool->Offensive, *_defensive);
    hit.Defensive = _defensive;
    if (RemovingBullets) {
        // The greatest float exceeds any usual health, so one hit is enough.
        pool->Attack(hit, std::numeric_limits<float>::max(), _defensive->WolrdPosition());
    } else if (pool->CanBeAttack && WillAttackBullet) {
        pool->Attack(hit, kHitDamage, _defensive->WolrdPosition());
    }
    // The bullet may go on touching the defender in later steps, and would strike each time
    // without this entry.
    Ignore(hit);
}

bool BulletHellTrigger::IsImmuneTo(const BulletHellManager& pool) const {
    const bool isImmune =
        std::ranges::any_of(Ignoring, [&pool](const auto& ignored) { return ignored.get() == &pool; });
    if (Log) {
        LogMessage(std::to_string(Ignoring.size()), _defensive->Owner().Path());
        if (isImmune) {
            LogMessage("yes", _defensive->Owner().Path());
        }
    }
    return isImmune;
}

bool BulletHellTrigger::ShouldIgnore(const BulletHellResult& result) const {
    return std::ranges::any_of(_hits, [&](const IgnoringData& hits) {
        // Both must match, because each pool numbers its bullets by itself.
        return hits.IsOf(*result.Manager) && hits.ShouldIgnore(result.Index);
    });
}

void BulletHellTrigger::Ignore(const BulletHellResult& result) {
    auto hits =
        std::ranges::find_if(_hits, [&](const IgnoringData& known) { return known.IsOf(*result.Manager); });
    if (hits == _hits.end()) {
        // The record holds a weak reference, so it doesn't keep the pool alive.
        hits = _hits.emplace(_hits.end(), result.Manager->weak_from_this());
    }
    hits->Ignore(result.Index);
}

void BulletHellTrigger::ReleaseIgnoring() {
    std::erase_if(_hits, [](const IgnoringData& hits) { return hits.IsOver(); });
    for (IgnoringData& hits : _hits) {
        hits.RemoveIgnoring();
    }
}

// --- BulletConsume ---

quastel::DamageTypes BulletConsume::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                              quastel::Defensive& defensive) {
    const std::shared_ptr<BulletHellManager> pool = _manager.lock();
    const Monster* monster = defensive.Monster.Get();
    // Works as a damage module only to wear down the bullet; the damage passes through unchanged.
    // Defenders without a monster are left out.
    if (pool && monster && monster->WillConsumeBullets() && offensive.BulletResult.IsValid()) {
        BulletHellResult hit = offensive.BulletResult;
        hit.Defensive = defensive;
        pool->Attack(hit, kHitDamage, defensive.WolrdPosition());
    }
    return damage;
}

// --- Creatures of the wild ---

void HitOlderReceivers(BulletHellManager& pool) {
    // The buffer is shared by all calls to save allocations, so it must be cleared for each
    // bullet.
    static std::vector<host::Collider*> touched;
    for (int i = 0; i < pool.Count(); ++i) {
        if (!pool.IsActive(i)) {
            continue;
        }
        touched.clear();
        host::OverlapCircle(pool.Position[i], pool.Radius, touched, ReceiverFilter);
        for (host::Collider* other : touched) {
            // Skips the receiver that this bullet struck last, and those registered as monsters.
            if (pool.BulletData[i].LastOlder.Get() == other ||
                quastel::FactionManager::Instance().Monsters.GetOrDefault(*other)) {
                continue;
            }
            auto& bridge = pool.Offensive->Owner().GetOrAdd<quastel::NewOffensiveToOldIDefensive>();
            bridge.OffensiveFaction = AssetManager::Instance ? AssetManager::Instance->HeroFaction : nullptr;
            // Places the attack behind the bullet, so that it comes from where the bullet came
            // from: at (10, 0) with velocity (5, 0) it is at (5, 0).
            pool.Offensive->SetPositionFrom(pool.Position[i] - pool.Velocity[i]);
            // A receiver that refuses the attack doesn't use up the bullet, and the next one is
            // tried. After an accepted attack the bullet strikes nothing more in this call.
            if (bridge.SendAttack(*other, *pool.Offensive)) {
                pool.BulletData[i].LastOlder = other;
                if (pool.CanBeAttack) {
                    pool.Attack({&pool, i, {}}, kHitDamage, other->Bounds().Center());
                }
                break;
            }
        }
    }
}

// --- BulletClearer ---

void BulletClearer::FixedUpdate(float) {
    // The scale is the sphere's diameter, so half of it is the radius. A sphere narrower than
    // kMinSphereWidth clears nothing.
    const float width = Owner().LocalScale().x;
    if (width < kMinSphereWidth) {
        return;
    }
    BulletHellFaction::CollideAll(width * 0.5f, Owner().Position().XY(),
                                  [](BulletHellManager& pool, int index) {
                                      if (auto* orbs = quastel::ExpBulletHellManager::Instance.Get()) {
                                          // The orb is shot before the bullet is disabled, while
                                          // its slot still holds its place. Without an orb pool,
                                          // the bullet just disappears.
                                          orbs->Shoot(pool.Position[index]);
                                      }
                                      pool.Disable(index);
                                  });
}

}  // namespace pellorin
