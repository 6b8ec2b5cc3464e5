#pragma once

#include "combat/hero_shields.h"
#include "cuisine/older/combos.h"

// The first dishes for shields: one grows a shield of water, the others make use of those that the hero has.
namespace redev::quastel::dishes {

// Takes its points from each kind of a hit's damage.
class DamageModuleSubstractUntilZero : public DamageModule, public IShield {
public:
    DamageTypes toSub;

    void Fields(FieldList& fields) override { fields.Add("toSub", toSub); }
    DamageTypes Calculate(DamageTypes input) override;
    float GetShieldValue() const override { return toSub.Highest(); }
};

// Points for those dishes to spend, from something that keeps nothing off.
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

// --- Modules of his blows ---

// What his shields hold is added to the blow of a shield, and spent with it.
class ShieldBurst : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// The same for all melee blows, without spending it.
class ShieldPower : public DamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Melee blows fill the shield of his older weapon.
class ShieldMaster : public WatchingDamageModule {
public:
    DamageTypes Calculate(DamageTypes input) override;
};

// Gives his blows the module of such a dish, or takes it away. Other dishes have none.
void ApplyShieldDish(pellorin::CuisineID dish, bool isEaten);

}  // namespace redev::quastel::dishes
