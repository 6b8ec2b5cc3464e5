#pragma once

#include <memory>
#include <vector>

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "monsters/monster_data2.h"
#include "weapons/attack_data2.h"

// Effects of dishes on corpses that the hero hits with a scythe, and on minions that fight for the hero.
namespace pellorin {

// Minions that a dish summons. One appears each second; the dish's first value is their greatest number. If a
// minion dies or gets lost, a new one replaces it. When the effect of the dish ends, all of them die.
class SpawningMinions : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    explicit SpawningMinions(MonsterData2& minion) : _minion(minion) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    MonsterData2& _minion;
    std::vector<std::shared_ptr<Monster>> _monsters;
    float _cooldownCounter = 0;  // seconds until the next minion can appear
};

// An effect of the dish CorpseExplode: a corpse explodes when the hero hits it with a scythe. The damage is a
// percentage of the dead monster's maximum health. With the dish SerialCorpseExplode, the explosion also
// makes other corpses explode.
class CorpseExplode : public ICuisineUpdater {
public:
    static const std::shared_ptr<CorpseExplode> Instance;
    CorpseExplode();
    void Equip(CuisineData& dish) override;
    void Explode(Vec2 place, float health);

private:
    Fx _explosion;
};

// An effect of the dish SkeletonSpike: when a minion can't grow any more, it gets a spike. The spike hurts
// all monsters that it touches, until the minion dies.
struct SkeletonSpikeEffect {
    static void AppendTo(Monster& minion);
};

// An effect of the dish Supervise: when the hero's whip hits one of his minions, this minion moves and
// attacks faster for a while.
struct SuperviseEffect {
    // Returns the bonus; the attack speed is multiplied by 1 plus this value.
    static float IncreasingAttackSpeed(const Monster& monster);
    static float MovingSpeedScalar(const Monster& monster);
};

// Called when the whip has hit a minion. Makes this minion faster.
class SuperviseEffectHitCallback : public AttackDataHitCallback {
public:
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object&, bool) override {}
};

}  // namespace pellorin
