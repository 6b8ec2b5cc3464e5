#pragma once

#include "combat/hero_shields.h"
#include "cuisine/older/combos.h"

// The first dishes for shields. One creates a shield of water, the others use the shields that the hero has.
namespace redev::quastel::dishes {

// Subtracts its points from each kind of damage of a hit.
class DamageModuleSubstractUntilZero : public DamageModule, public IShield {
public:
    DamageTypes toSub;

    void Fields(FieldList& fields) override { fields.Add("toSub", toSub); }
    DamageTypes Calculate(DamageTypes input) override;
    float GetShieldValue() const override { return toSub.Highest(); }
};

// Shield points that dishes can spend, but that stop no hits.
class DamageShieldSetter : public DamageModule, public IShieldSetter {
public:
    float Points = 1;

    void Fields(FieldList& fields) override { fields.Add("ShieldValue", Points); }
    float ShieldValue() const override { return Points; }
    void SetShieldValue(float value) override { Points = value; }
};

// Water around the hero: it weakens all hits of one frame, then disappears, and grows back.
class SnailShell : public Component, public IShieldSetter, public IDescribeForUI {
public:
    static inline Ref<SnailShell> Instance;  // the instance that was raised last

    Ref<FxManager> ActiveFx;
    float Cooldown = 15;  // seconds
    Ref<DamageModuleCounterHitCallback> DamageModuleCounter;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Raise(); }
    void Update(float dt) override;
    void OnDisable() override { Break(); }

    float ShieldValue() const override { return _shieldValue; }
    void SetShieldValue(float value) override { _shieldValue = value; }
    void Describe(std::string& text) const override;

private:
    void Raise();
    void Break();
    DamageModuleSubstractUntilZero& ToSubstract() const;

    float _counter = 0;  // seconds until the water has grown back
    float _shieldValue = 0;
};

// --- Modules of the hero's blows ---

// Adds all points of the hero's shields to the damage of a shield's blow, which consumes them.
class ShieldBurst : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// Adds the points of the hero's shields to the damage of all melee blows, without consuming the points.
class ShieldPower : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Melee blows fill the shield of the hero's older weapon.
class ShieldMaster : public WatchingDamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Adds the module of a dish for shields to the hero's blows, or removes it. Does nothing for other dishes.
void ApplyShieldDish(pellorin::CuisineID dish, bool isEaten);

}  // namespace redev::quastel::dishes
