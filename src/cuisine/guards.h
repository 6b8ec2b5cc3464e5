#pragma once

#include "cuisine/dish_looks.h"
#include "cuisine/own_attacks.h"

// Things that dishes hold before the hero, and their answers to hits on his shield.
namespace pellorin {

// Shows a state through an animator's parameter, wherever that animator is.
struct AnimatorParameterBool {
    std::string AnimatorPath, ParameterName;
    std::shared_ptr<FxToggle> Create(Object& part) const;
};

// A part of the dish on the hero that takes hits and bullets in his place. When it is broken, it grows back.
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
// tells this effect, of which there is only one, when it is raised and held; before the next pulse the shield
// must rest for a moment.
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
