#pragma once

#include "combat/damage_modules.h"
#include "cuisine/older/buffs.h"
#include "weapons/older/parent_pairs.h"

// How older dishes change the hero's blows. Each dish is an object that is active while the dish lies in the
// hero's stomach. Its modules are then added to the damage modules of all of his attacks.
namespace redev::quastel::dishes {

// Adds the modules on its object and on the active children to the hero's attackers, and removes them again.
class EnableToAddDamageModulesToHero : public Component {
public:
    std::vector<Ref<Offensive>> Excluding;  // attacks of the dish itself, which don't get the modules
    // Lists to which the modules are never added.
    std::vector<Ref<quastel::DamageModules>> ExcludingDamageModules;
    std::vector<Ref<DamageModule>> DamageModules;  // modules on other objects

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float dt) override;  // tries again in each frame until the hero has attackers
    void OnDisable() override;

    // Returns the modules of this object and its active children, and then `DamageModules`, without
    // duplicates. They are collected at the first call.
    const std::vector<Ref<DamageModule>>& DamageModules2();
    // Returns the module lists of all that the hero strikes with now: his weapons, and the attackers of
    // damage over time.
    const std::vector<Ref<quastel::DamageModules>>& CollectDamageModulesExensive();
    bool Attach();  // returns false if the hero has no older weapons yet
    void Detach();
    bool Contains();

    // Add or remove a single module, for code that has no EnableToAddDamageModulesToHero.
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

// Adds its modules to the hero's defender permanently.
class HeroDamageModuleGlobaleAdder : public Component {
public:
    std::vector<Ref<DamageModule>> DamageModules;

    void Fields(FieldList& fields) override { fields.Add("DamageModules", DamageModules); }
    void Start() override;
};

// Activates the effects of eaten dishes, and deactivates the others. Its object must be inactive in the
// scene, because Start would destroy it. Pages call this component through a reference. The effects are
// siblings of its object.
class BuffRefresher : public Component {
public:
    std::vector<Ref<Object>> AllComponent;  // one for each buff, with the buff's name
    Ref<arms::ParentPairAttacher> ParentPairAttacher;
    bool LogForDebug = false;

    void Fields(FieldList& fields) override;
    void Start() override { Destroy(&Owner()); }

    void Refresh();
    void DeactiveAll();
    Object* GetComponentInstance(const BuffData& buffData) const;  // null for a buff without an effect
    static bool Find(std::string_view name);                       // whether the player has eaten the dish

    // The attackers that belong to the effects themselves, such as clouds and trails.
    const std::vector<Ref<Offensive>>& Offensives();

private:
    std::optional<std::vector<Ref<Offensive>>> _offensives;
};

// Starts the recording of the damage by older weapons and dishes, once the weapons exist.
class DpsHitCallbackAdder : public Component {
public:
    Ref<dishes::BuffRefresher> BuffRefresher;

    void Fields(FieldList& fields) override { fields.Add("BuffRefresher", BuffRefresher); }
    void Start() override;
    void Setup();
};

}  // namespace redev::quastel::dishes
