#pragma once

#include "combat/damage_modules.h"
#include "cuisine/older/buffs.h"
#include "weapons/older/parent_pairs.h"

// How older dishes reach the hero's blows. Each dish is an object that is switched on while it lies in the
// hero's stomach; its modules then join the damage modules of everything that he strikes with.
namespace redev::quastel::dishes {

// Gives the hero's attackers the modules on its object and on the children that are active, and takes them
// back.
class EnableToAddDamageModulesToHero : public Component {
public:
    std::vector<Ref<Offensive>> Excluding;  // of the dish's own attacks: they aren't the hero's
    std::vector<Ref<quastel::DamageModules>> ExcludingDamageModules;  // never get these modules
    std::vector<Ref<DamageModule>> DamageModules;                     // those that lie elsewhere

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float dt) override;  // tries until there are attackers
    void OnDisable() override;

    // All modules, each once, in this order. Found at the first call.
    const std::vector<Ref<DamageModule>>& DamageModules2();
    // Of all that the hero strikes with at this moment: his weapons, and the runners of damage over time.
    const std::vector<Ref<quastel::DamageModules>>& CollectDamageModulesExensive();
    bool Attach();  // false: the hero has no older weapons yet
    void Detach();
    bool Contains();

    // The same for a single module, for code that has no object like this one.
    static void Attach(DamageModule& module);  // as the last
    static void Insert(DamageModule& module);  // as the first
    static void Detach(DamageModule& module);

private:
    static EnableToAddDamageModulesToHero& Shared();
    static inline Ref<EnableToAddDamageModulesToHero> _instance;

    std::optional<std::vector<Ref<DamageModule>>> _modules;
    std::vector<Ref<quastel::DamageModules>> _pipelines;
    bool _attached = false;
};

// Gives the hero's defender its modules, for good.
class HeroDamageModuleGlobaleAdder : public Component {
public:
    std::vector<Ref<DamageModule>> DamageModules;

    void Fields(FieldList& fields) override { fields.Add("DamageModules", DamageModules); }
    void Start() override;
};

// Shows the effect objects of the dishes that were eaten, and hides the others. Pages hold it by reference:
// it destroys its own object when that starts, which therefore stays switched off, and the effects lie beside
// it.
class BuffRefresher : public Component {
public:
    std::vector<Ref<Object>> AllComponent;  // one for each buff, with its name
    Ref<arms::ParentPairAttacher> ParentPairAttacher;
    bool LogForDebug = false;

    void Fields(FieldList& fields) override;
    void Start() override { Destroy(&Owner()); }

    void Refresh();
    void DeactiveAll();
    Object* GetComponentInstance(const BuffData& buffData) const;  // none for a buff without effect
    static bool Find(std::string_view name);                       // the player has eaten it

    // The attackers of the effects themselves, such as clouds and trails.
    const std::vector<Ref<Offensive>>& Offensives();

private:
    std::optional<std::vector<Ref<Offensive>>> _offensives;
};

// Has the damage of the older weapons and dishes recorded, once the weapons are there.
class DpsHitCallbackAdder : public Component {
public:
    Ref<dishes::BuffRefresher> BuffRefresher;

    void Fields(FieldList& fields) override { fields.Add("BuffRefresher", BuffRefresher); }
    void Start() override;
    void Setup();
};

}  // namespace redev::quastel::dishes
