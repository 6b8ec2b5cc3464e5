#pragma once

#include <memory>
#include <vector>

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "monsters/monster_data2.h"
#include "weapons/attack_data2.h"

// Additions of dishes to souls that are reaped, and to minions that fight beside the hero.
namespace pellorin {

// Minions that come because of a dish, one a second, until there are as many as it says. A minion that falls
// or strays is replaced, and they all go with the dish.
class SpawningMinions : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    explicit SpawningMinions(MonsterData2& minion) : _minion(minion) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    MonsterData2& _minion;
    std::vector<std::shared_ptr<Monster>> _monsters;
    float _cooldownCounter = 0;  // seconds until the next may come
};

// A reaped soul explodes, the stronger the healthier its monster was. With the dish SerialCorpseExplode it
// sets off other souls. The dish CorpseExplode.
class CorpseExplode : public ICuisineUpdater {
public:
    static const std::shared_ptr<CorpseExplode> Instance;
    CorpseExplode();
    void Equip(CuisineData& dish) override;
    void Explode(Vec2 place, float health);

private:
    Fx _explosion;
};

// A minion that can't grow any more gets a spike, which strikes all that it touches until the minion falls.
// The dish SkeletonSpike.
struct SkeletonSpikeEffect {
    static void AppendTo(Monster& minion);
};

// Minions that the hero has whipped are quicker for a while. The dish Supervise.
struct SuperviseEffect {
    static float IncreasingAttackSpeed(const Monster& monster);  // on top of 1
    static float MovingSpeedScalar(const Monster& monster);
};

// The whip's hit, which drives a minion.
class SuperviseEffectHitCallback : public AttackDataHitCallback {
public:
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object&, bool) override {}
};

}  // namespace pellorin
