#pragma once

#include "combat/damage_modules.h"
#include "cuisine/older/buffs.h"
#include "weapons/older/parent_pairs.h"

// How older dishes change the hero's blows. Each dish is an object that is active while the dish is in the
// hero's stomach. During this time its modules are added to the damage modules of all his attacks.
namespace redev::quastel::dishes {

// While it is enabled, adds the modules on its object and on the active children to the hero's attacks.
class EnableToAddDamageModulesToHero : public Component {
public:
    std::vector<Ref<Offensive>> Excluding;  // attacks of the dish itself; the modules aren't added to them
    // The modules are never added to these lists.
    std::vector<Ref<quastel::DamageModules>> ExcludingDamageModules;
    std::vector<Ref<DamageModule>> DamageModules;  // modules on other objects that are also added

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float dt) override;  // calls `Attach` in each frame until it returns true
    void OnDisable() override;

    // Returns the modules on this object and on its active children, and then `DamageModules`. Each module is
    // in the list only once. The list is built at the first call.
    const std::vector<Ref<DamageModule>>& DamageModules2();
    // Returns the module lists of everything with which the hero attacks at the moment: his weapons, and his
    // damage over time.
    const std::vector<Ref<quastel::DamageModules>>& CollectDamageModulesExensive();
    bool Attach();  // adds the modules to the hero's attacks; false: he has no older weapons yet
    void Detach();
    bool Contains();

    // Attach and Insert add a single module, for code that has no EnableToAddDamageModulesToHero.
    static void Attach(DamageModule& module);  // adds the module at the end
    static void Insert(DamageModule& module);  // adds the module at the beginning
    static void Detach(DamageModule& module);

private:
    static EnableToAddDamageModulesToHero& Shared();
    static inline Ref<EnableToAddDamageModulesToHero> _instance;

    std::optional<std::vector<Ref<DamageModule>>> _modules;
    std::vector<Ref<quastel::DamageModules>> _pipelines;
    bool _attached = false;
};

// Adds its modules to the hero's defender, and never removes them.
class HeroDamageModuleGlobaleAdder : public Component {
public:
    std::vector<Ref<DamageModule>> DamageModules;

    void Fields(FieldList& fields) override { fields.Add("DamageModules", DamageModules); }
    void Start() override;
};

// Switches on the effects of the dishes that the hero has eaten, and switches off all others. The object of
// this component must stay inactive, because `Start` would destroy the object. Pages find this component
// although its object is inactive, and call `Refresh`.
class BuffRefresher : public Component {
public:
    std::vector<Ref<Object>> AllComponent;  // effects of all dishes; each object has the name of its dish
    Ref<arms::ParentPairAttacher> ParentPairAttacher;
    bool LogForDebug = false;

    void Fields(FieldList& fields) override;
    void Start() override { Destroy(&Owner()); }

    void Refresh();
    void DeactiveAll();
    // returns null if the dish has no effect object
    Object* GetComponentInstance(const BuffData& buffData) const;
    static bool Find(std::string_view name);  // returns whether the hero has eaten the dish

    // Returns the attacks that belong to the effects themselves, for example clouds.
    const std::vector<Ref<Offensive>>& Offensives();

private:
    std::optional<std::vector<Ref<Offensive>>> _offensives;
};

// When the hero's weapons exist, starts to record the damage by older weapons and dishes.
class DpsHitCallbackAdder : public Component {
public:
    Ref<dishes::BuffRefresher> BuffRefresher;

    void Fields(FieldList& fields) override { fields.Add("BuffRefresher", BuffRefresher); }
    void Start() override;
    void Setup();
};

}  // namespace redev::quastel::dishes
