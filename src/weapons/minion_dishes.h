#pragma once

#include <memory>
#include <vector>

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "monsters/monster_data2.h"
#include "weapons/attack_data2.h"

// Effects that dishes add to the corpses that a scythe hits, and to minions that fight beside the hero.
namespace pellorin {

// Minions that a dish summons, one per second, up to the first number in the dish's data. A minion that dies
// or strays is replaced. All die when the dish's effect ends.
class SpawningMinions : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    explicit SpawningMinions(MonsterData2& minion) : _minion(minion) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    MonsterData2& _minion;
    std::vector<std::shared_ptr<Monster>> _monsters;
    float _cooldownCounter = 0;  // seconds until the next minion may spawn
};

// A corpse explodes when a scythe hits it. The damage is a percentage of the dead monster's maximum health.
// This is an effect of the dish CorpseExplode. With the dish SerialCorpseExplode, the explosion also sets off
// other corpses.
class CorpseExplode : public ICuisineUpdater {
public:
    static const std::shared_ptr<CorpseExplode> Instance;
    CorpseExplode();
    void Equip(CuisineData& dish) override;
    void Explode(Vec2 place, float health);

private:
    Fx _explosion;
};

// A minion that can't grow any more gets a spike, which hurts all monsters that it touches until the minion
// dies. This is an effect of the dish SkeletonSpike.
struct SkeletonSpikeEffect {
    static void AppendTo(Monster& minion);
};

// Minions that the hero has whipped are quicker for a while. This is an effect of the dish Supervise.
struct SuperviseEffect {
    static float IncreasingAttackSpeed(const Monster& monster);  // bonus that is added to the factor 1
    static float MovingSpeedScalar(const Monster& monster);
};

// Called by the whip's hits: makes the minion quicker.
class SuperviseEffectHitCallback : public AttackDataHitCallback {
public:
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object&, bool) override {}
};

}  // namespace pellorin
