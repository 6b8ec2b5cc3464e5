#pragma once

#include "cuisine/dish_looks.h"
#include "cuisine/own_attacks.h"

// Parts of dishes that protect the hero, and effects that start when something hits his shield.
namespace pellorin {

// `Create` returns a toggle that sets this bool parameter of an animator. `AnimatorPath` is the animator's
// path on the hero.
struct AnimatorParameterBool {
    std::string AnimatorPath, ParameterName;
    std::shared_ptr<FxToggle> Create(Object& part) const;
};

// A part of the dish on the hero. Attacks and bullets hit this part, and not him. When it is broken, it comes
// back after some time.
class DefensiveData : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    std::string Path;                                   // path of the part on the hero
    std::vector<AnimatorParameterBool> AliveFxToggles;  // they are on while the part isn't broken
    float Coolodwn = 4;                                 // seconds until a broken part comes back

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    void Make(Object& part);

    Ref<quastel::Defensive> _defensive;
    std::vector<std::shared_ptr<FxToggle>> _aliveFxToggles;
};

// If something hits a shield just after the hero has raised it, a pulse stuns all enemies around him. Before
// the next pulse he must lower the shield for a moment. The shield calls OnShieldRaised when he raises it,
// and Held in each frame until he lowers it.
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
    void OnShieldRaised();
    void Held();
    void Launch(Vec2 place);  // stuns the enemies around `place`

private:
    bool IsReady() const { return _counter <= 0; }
    bool IsActive() const;

    Fx _attackFx;
    // how much of the shield's strength is added to the damage, as a fraction
    std::shared_ptr<RangeScalar> _share;
    float _counter = 0;  // seconds until the next pulse is possible
};

}  // namespace pellorin
