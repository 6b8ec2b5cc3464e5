#pragma once

#include <memory>
#include <vector>

#include "bullets/rigid_bullets.h"
#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

// The puddle that a thrown bottle leaves behind, and its explosion when fire touches it.
namespace pellorin {

// Places an object that can be hit, such as a puddle, where a bullet lands. There are only `MaxCount` of
// these objects: the next bullet moves the oldest one.
class SummonDefensive : public RigidBodyBulletCollidingCallback {
public:
    std::shared_ptr<RelativeToPrefab> Path;  // path of the object's template, below the weapon's template
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;
    int MaxCount = 2;
    bool CanHitByHero = false;

    void Initialize(BulletEmitter2RigidBody& /*emitter*/, Object& prefab, bool isHero) override {
        Initialize(prefab, isHero);
    }
    void Initialize(Object& prefab, bool isHero);
    bool IsValid() const { return !_instances.empty() && _instances.front(); }
    void Collide(BulletRigidBody& bullet) override { Summon(bullet.Owner().Position().XY()); }
    void Summon(Vec2 position);
    void TakeAway();

private:
    std::vector<Ref<quastel::Defensive>> _instances;
    size_t _index = 0;
};

// Makes an object that SummonDefensive has placed, such as a puddle of oil, immune to blows but explosive:
// fire replaces it with a burning pillar. If a dish has placed the object, the dish's data sets the pillar's
// damage. Otherwise it grows with the damage of the fire that set the object off.
class IgniteToSummon : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;
    bool IsStaffBurst = false;  // true: the burst of a staff sets the object off, too

    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive&, quastel::Defensive&) override {
        return {};
    }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object& prefab, bool isHero) override { Fx->Install(prefab, isHero); }
};

// An effect of a dish: while the dish's conditions are met, `SummonDefensive` keeps its object where the hero
// aims.
class CuisineSummonDefenceAtHeroTarget : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    pellorin::SummonDefensive SummonDefensive;

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
};

}  // namespace pellorin
