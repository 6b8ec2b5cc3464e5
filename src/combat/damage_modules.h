#pragma once

#include <memory>
#include <vector>

#include "combat/damage_types.h"
#include "framework/pipeline.h"

// Classes that may change a hit between the attacker and the defender, or react to the hit afterwards.
// Equipment, dishes, monsters and stages add their own. There are four kinds:
// - damage modules: components in a chain; the attacker and the defender have one chain each
// - pipe nodes: plain objects of an attacker, which run after its chain
// - defensive modules: plain objects of a defender, the last ones that can change a hit
// - hit callbacks: run after a hit was applied
namespace pellorin {
class CuisineData;
class Fx;
}  // namespace pellorin

namespace redev::quastel {

class AttackFormulaBelt;
class Defensive;
class Offensive;

class IOffensivePipeNode {
public:
    virtual ~IOffensivePipeNode() = default;
    virtual DamageTypes Calculate(DamageTypes damage, Offensive& offensive, Defensive& defensive) = 0;
    virtual bool IsInsertingToHead() const { return false; }  // true: this node runs before the others
};

class IHitCallback2 {
public:
    virtual ~IHitCallback2() = default;
    virtual void Callback(const AttackFormulaBelt& belt) = 0;
};

// A damage module or defensive module that absorbs damage for its owner. A bar on the screen shows its value.
class IShield {
public:
    virtual ~IShield() = default;
    virtual float GetShieldValue() const = 0;  // returns how much damage the shield can still absorb
};

// A hit callback that is a component.
class HitCallback : public Component {
public:
    virtual void Callback(const AttackFormulaBelt& belt) = 0;
};

class DamageModule : public Pipeline2Belt<DamageTypes> {
public:
    // The attacker and the defender of the current calculation. Either may be null when a menu shows a
    // preview.
    struct Belt {
        Ref<quastel::Offensive> Offensive;
        Ref<quastel::Defensive> Defensive;
    };
    Belt TranportingBelt;

    // Returns the damage that menus show. If a module's Calculate has side effects, the module overrides this
    // function and returns the input.
    virtual DamageTypes CalculateForUI(DamageTypes input) { return Calculate(input); }
    virtual void HitCallback(const AttackFormulaBelt& /*belt*/) {}

    quastel::Offensive* PipelineOffensive() const { return TranportingBelt.Offensive.Get(); }
    quastel::Defensive* Defensive() const { return TranportingBelt.Defensive.Get(); }
};

// A module that reacts to hits, but doesn't change their damage.
class WatchingDamageModule : public DamageModule {
public:
    DamageTypes CalculateForUI(DamageTypes input) override { return input; }
};

// A chain of damage modules. At first it contains the modules on the same object. Other code can add and
// remove modules.
class DamageModules : public Component {
public:
    static constexpr int kMaxCalculated = 20;

    std::vector<Ref<DamageModule>> Modules;
    DamageTypes Input, Output;
    // The attacker and defender of the last calculation or preview.
    Ref<Offensive> offensive;
    Ref<Defensive> def;

    void Fields(FieldList& fields) override;
    void Awake() override;

    // Passes Input through the first `kMaxCalculated` modules, except disabled ones, and stores the result in
    // Output.
    void Calculate(Offensive* offensive, Defensive* def);
    DamageTypes CalculateForUI(DamageTypes input);
    void HitCallback(const AttackFormulaBelt& belt);

    // adds the module at the end, if the chain doesn't have it yet
    void AppendDistincly(DamageModule& module);
    // adds the module at the beginning, if the chain doesn't have it yet
    void InsertDistincly(DamageModule& module);
    void Remove(DamageModule& module);
    bool Contains(const DamageModule& module) const;
    void Clear() { Modules.clear(); }
    int Count() const { return CountOf(Modules); }

private:
    std::vector<Ref<DamageModule>> _tmp;
};

// A module of a single defender. These modules are the last that can change a hit. The code that creates a
// module also adds it to the defender, and removes it later.
class DefensiveModule {
public:
    // an effect that appears at the defender each time that Calculate runs
    std::shared_ptr<pellorin::Fx> ActiveFx;
    Ref<quastel::Defensive> Defensive;  // the defender that owns this module
    DamageTypes Result;                 // the damage that this module left of the last hit
    pellorin::CuisineData* Cuisine = nullptr;

    virtual ~DefensiveModule() = default;
    virtual DamageTypes Calculate(DamageTypes input, Offensive& /*offensive*/,
                                  quastel::Defensive& /*defensive*/) {
        return input;
    }
    virtual void HitCallback(const AttackFormulaBelt& /*belt*/) {}
    virtual void Initialize(Object& /*prefab*/, bool /*isHero*/) {}
    virtual void Update(quastel::Defensive& /*defensive*/, float /*dt*/) {}
};

}  // namespace redev::quastel
