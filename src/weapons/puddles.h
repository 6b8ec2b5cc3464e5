#pragma once

#include <memory>
#include <vector>

#include "bullets/rigid_bullets.h"
#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

// The puddle that remains where a bottle has burst, and the explosion when fire touches the puddle.
namespace pellorin {

// When a bullet lands, places an object there that can be hit, such as a puddle. There are at most `MaxCount`
// of these objects. After that, each bullet moves the oldest one.
class SummonDefensive : public RigidBodyBulletCollidingCallback {
public:
    std::shared_ptr<RelativeToPrefab> Path;  // path of the object's template in the weapon's template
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

// For objects that were placed by SummonDefensive, such as a puddle of oil. Attacks don't hurt them, but fire
// makes them explode: a burning pillar replaces the object. If a dish has placed the object, the data of the
// dish says how much damage the pillar causes. Otherwise the damage depends on that of the fire.
class IgniteToSummon : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;
    bool IsStaffBurst = false;  // whether the explosion of a staff also makes the object explode

    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive&, quastel::Defensive&) override {
        return {};
    }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object& prefab, bool isHero) override { Fx->Install(prefab, isHero); }
};

// An effect of a dish. While the conditions of the dish are met, it keeps the object of `SummonDefensive`,
// such as a puddle of oil, at the point at which the hero aims.
class CuisineSummonDefenceAtHeroTarget : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    pellorin::SummonDefensive SummonDefensive;

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
};

}  // namespace pellorin
