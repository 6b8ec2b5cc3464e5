#pragma once

#include "combat/hero_shields.h"
#include "cuisine/older/combos.h"

// The first dishes for shields: one grows a shield of water, the others use the shields that the hero has.
namespace redev::quastel::dishes {

// Takes its points from each kind of a hit's damage.
class DamageModuleSubstractUntilZero : public DamageModule, public IShield {
public:
    DamageTypes toSub;

    void Fields(FieldList& fields) override { fields.Add("toSub", toSub); }
    DamageTypes Calculate(DamageTypes input) override;
    float GetShieldValue() const override { return toSub.Highest(); }
};

// Points for those dishes to spend, from something that stops no hit.
class DamageShieldSetter : public DamageModule, public IShieldSetter {
public:
    float Points = 1;

    void Fields(FieldList& fields) override { fields.Add("ShieldValue", Points); }
    float ShieldValue() const override { return Points; }
    void SetShieldValue(float value) override { Points = value; }
};

// Water around the hero: it softens all hits of one frame, is gone with them, and grows back.
class SnailShell : public Component, public IShieldSetter, public IDescribeForUI {
public:
    static inline Ref<SnailShell> Instance;  // that was raised last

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

    float _counter = 0;  // seconds until it has grown back
    float _shieldValue = 0;
};

// --- Modules of the hero's blows ---

// Adds all the points of the hero's shields to the blow of a shield, and spends them with it.
class ShieldBurst : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// The same for all melee blows, without spending the points.
class ShieldPower : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Melee blows fill the shield of the hero's older weapon.
class ShieldMaster : public WatchingDamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Gives the hero's blows the module of such a dish, or takes it away. Other dishes have none.
void ApplyShieldDish(pellorin::CuisineID dish, bool isEaten);

}  // namespace redev::quastel::dishes
