#pragma once

#include <memory>
#include <vector>

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "monsters/monster_data2.h"
#include "weapons/attack_data2.h"

// Effects that dishes add to reaped souls, and to minions that fight beside the hero.
namespace pellorin {

// Minions that a dish summons, one a second, up to the number that the dish gives. A minion that dies or
// strays is replaced. All die when the dish is no longer eaten.
class SpawningMinions : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    explicit SpawningMinions(MonsterData2& minion) : _minion(minion) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    MonsterData2& _minion;
    std::vector<std::shared_ptr<Monster>> _monsters;
    float _cooldownCounter = 0;  // seconds until the next minion may come
};

// A reaped soul explodes, the stronger the healthier its monster was. It belongs to the dish CorpseExplode.
// With the dish SerialCorpseExplode, the explosion also sets off other souls.
class CorpseExplode : public ICuisineUpdater {
public:
    static const std::shared_ptr<CorpseExplode> Instance;
    CorpseExplode();
    void Equip(CuisineData& dish) override;
    void Explode(Vec2 place, float health);

private:
    Fx _explosion;
};

// A minion that can't grow any more gets a spike, which strikes all that it touches until the minion dies. It
// belongs to the dish SkeletonSpike.
struct SkeletonSpikeEffect {
    static void AppendTo(Monster& minion);
};

// Minions that the hero has whipped are quicker for a while. This belongs to the dish Supervise.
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
