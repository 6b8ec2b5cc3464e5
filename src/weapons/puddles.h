#pragma once

#include <memory>
#include <vector>

#include "bullets/rigid_bullets.h"
#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"

// The puddle that a thrown bottle leaves behind, and its end in a fire.
namespace pellorin {

// Leaves something that can be hit where its bullet strikes. There are only a few such things, and the oldest
// one moves there.
class SummonDefensive : public RigidBodyBulletCollidingCallback {
public:
    std::shared_ptr<RelativeToPrefab> Path;  // of their template, below the weapon's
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

// No blow harms such a thing, but fire sets it off: the thing is gone, and a pillar burns there, as strong as
// its dish says, or else the stronger the fire was.
class IgniteToSummon : public quastel::DefensiveModule {
public:
    std::shared_ptr<pellorin::Fx> Fx;
    bool IsStaffBurst = false;  // a staff's burst will do, too

    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive&, quastel::Defensive&) override {
        return {};
    }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object& prefab, bool isHero) override { Fx->Install(prefab, isHero); }
};

// Of a dish: while it works, such a thing hangs where the hero looks.
class CuisineSummonDefenceAtHeroTarget : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    pellorin::SummonDefensive SummonDefensive;

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
};

}  // namespace pellorin
