#pragma once

#include "combat/hero_shields.h"
#include "cuisine/older/combos.h"

// The oldest dishes for shields. One dish creates a shield of water. The others use the shields that the hero
// already has.
namespace redev::quastel::dishes {

// Reduces each kind of damage in a hit by the points in `toSub`, but not below 0.
class DamageModuleSubstractUntilZero : public DamageModule, public IShield {
public:
    DamageTypes toSub;

    void Fields(FieldList& fields) override { fields.Add("toSub", toSub); }
    DamageTypes Calculate(DamageTypes input) override;
    float GetShieldValue() const override { return toSub.Highest(); }
};

// A number of shield points that other code can read and change. Unlike a real shield, it doesn't reduce the
// damage of hits. No dish has it.
class DamageShieldSetter : public DamageModule, public IShieldSetter {
public:
    float Points = 1;

    void Fields(FieldList& fields) override { fields.Add("ShieldValue", Points); }
    float ShieldValue() const override { return Points; }
    void SetShieldValue(float value) override { Points = value; }
};

// Water around the hero. It reduces the damage of all hits in one frame. Then it disappears, and comes back
// later.
class SnailShell : public Component, public IShieldSetter, public IDescribeForUI {
public:
    static inline Ref<SnailShell> Instance;  // the instance whose water has appeared last

    Ref<FxManager> ActiveFx;
    float Cooldown = 15;  // seconds until the water comes back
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

    float _counter = 0;  // seconds until the water comes back
    float _shieldValue = 0;
};

// --- Modules of the hero's blows ---

// When the hero strikes with his shield, adds all points of his shields to the damage. This uses the points
// up.
class ShieldBurst : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// Adds the points of the hero's shields to the damage of all melee blows. The points aren't used up.
class ShieldPower : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Each melee blow restores a part of the shield that belongs to the hero's older weapon.
class ShieldMaster : public WatchingDamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Adds or removes the module with which the dish ShieldMaster, ShieldBurst or ShieldPower changes the hero's
// blows. Does nothing for other dishes.
void ApplyShieldDish(pellorin::CuisineID dish, bool isEaten);

}  // namespace redev::quastel::dishes
