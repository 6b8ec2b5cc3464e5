#pragma once

#include "cuisine/dish_looks.h"
#include "cuisine/own_attacks.h"

// What dishes hold before the hero, and how they answer hits on his shield.
namespace pellorin {

// Shows a state through an animator's parameter, from wherever that one is.
struct AnimatorParameterBool {
    std::string AnimatorPath, ParameterName;
    std::shared_ptr<FxToggle> Create(Object& part) const;
};

// Takes hits and bullets in his place with a part of the dish that he wears. Broken, it grows back.
class DefensiveData : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    std::string Path;                                   // of that part, on the hero
    std::vector<AnimatorParameterBool> AliveFxToggles;  // show that it is whole
    float Coolodwn = 4;                                 // seconds until it is whole again

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    void Make(Object& part);

    Ref<quastel::Defensive> _defensive;
    std::vector<std::shared_ptr<FxToggle>> _aliveFxToggles;
};

// A hit that comes just after a shield went up is answered with a pulse, which stuns all around. The shield
// tells the only one when it is raised and held; before the next pulse it must rest for a moment.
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
    void Launch(Vec2 place);  // the pulse

private:
    bool IsReady() const { return _counter <= 0; }
    bool IsActive() const;

    Fx _attackFx;
    std::shared_ptr<RangeScalar> _share;  // of the shield's strength
    float _counter = 0;                   // seconds until it is ready
};

}  // namespace pellorin
