#pragma once

#include "cuisine/dish_looks.h"
#include "cuisine/own_attacks.h"

// Parts of dishes that protect the hero, and reactions to hits on his shield.
namespace pellorin {

// Shows whether something is on by a bool parameter of the animator at `AnimatorPath`.
struct AnimatorParameterBool {
    std::string AnimatorPath, ParameterName;
    std::shared_ptr<FxToggle> Create(Object& part) const;
};

// A part of the dish on the hero that is hit by attacks and bullets in his place. Some time after it was
// broken, it is whole again.
class DefensiveData : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    std::string Path;                                   // path of the part on the hero
    std::vector<AnimatorParameterBool> AliveFxToggles;  // switched on while the part is whole
    float Coolodwn = 4;                                 // seconds until a broken part is whole again

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    void Make(Object& part);

    Ref<quastel::Defensive> _defensive;
    std::vector<std::shared_ptr<FxToggle>> _aliveFxToggles;
};

// If a hit comes just after a shield was raised, a pulse stuns all enemies around. There is only one such
// effect. The shield calls it when it is raised and held. Before the next pulse the shield must be lowered
// for a moment.
class ShieldEmpEffect : public IEffect,
                        public ICuisineCondition,
                        public ICuisineUpdater,
                        public CuisineDefensiveHitCallback {
public:
    static const std::shared_ptr<ShieldEmpEffect> Instance;

    ShieldEmpEffect();
    bool Okay(CuisineData&) override { return IsReady(); }
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Raised();
    void Held();
    void Launch(Vec2 place);  // starts the pulse

private:
    bool IsReady() const { return _counter <= 0; }
    bool IsActive() const;

    Fx _attackFx;
    std::shared_ptr<RangeScalar> _share;  // fraction of the shield's strength that is added to the damage
    float _counter = 0;                   // seconds until the next pulse is possible
};

}  // namespace pellorin
