#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"

// Damage modules and hit callbacks for the templates of weapons, monsters and the hero.
namespace redev {
class ItemData;
}

namespace redev::quastel {

// The templates of the effects that hits show by default. The battle's scene has one such component.
class DefaultFxManager : public Component {
public:
    Ref<FxManager> SuperEffective, MassHit, Sharpness, Spike, Eletric, PoisonHit, Poison, Bleed, Swing,
        SpellBreak, Fire;
    Ref<Object> HealthBar;  // shown over older bosses

    void Fields(FieldList& fields) override;
    static DefaultFxManager* Instance();  // null if the scene has none
    // If the owner has no effect of its own, makes a copy of the default effect. The copy is a child of the
    // owner's object, and is switched off.
    static void Fill(Ref<FxManager>& effect, Ref<FxManager> DefaultFxManager::* usual, Component& owner);
};

// Plays a group of effects at each hit. If `TelportToTarget` is true, the group is moved to the target first.
class DamageModuleFx : public WatchingDamageModule {
public:
    bool TelportToTarget = false;
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
};

// Like DamageModuleFx, but ignores hits by damage over time.
class DamageModuleFxExplodeHand : public DamageModuleFx {
public:
    bool Log = false;

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
};

// Changes the damage that the hero takes from monsters. Each step of the older difficulty raises it. While
// the player gets help because he has died often, it is lower.
class DamageModuleHeroDiffcult : public DamageModule {
public:
    static constexpr int AddingDamagePerDifficulty = 5;
    // number of further hits on the hero that do less damage, as a help for the player
    static inline int KindnessSpellCount = 0;

    DamageTypes Calculate(DamageTypes input) override;
};

// Shows the attacker's hit effect at the target. Which effect it is depends on the kind of damage that is
// highest.
class DamageModuleHitFx : public WatchingDamageModule {
public:
    Ref<redev::FxManager> FxManager;  // if null, it is created at the first hit

    void Fields(FieldList& fields) override { fields.Add("FxManager", FxManager); }
    void Setup(const AttackData& attackdata);
    DamageTypes Calculate(DamageTypes input) override;
};

// Passes each hit on to a target of the older code (IDefensive). No stage uses it.
class DamageModuleToIDefensive : public WatchingDamageModule {
public:
    Ref<quastel::IDefensive> IDefensive;
    AttackResult Result;

    void Fields(FieldList& fields) override { fields.Add("IDefensive", IDefensive); }
    void HitCallback(const AttackFormulaBelt& belt) override;
};

// Adds up the damage that the hero has taken.
class HeroDamageRecoder : public WatchingDamageModule {
public:
    void HitCallback(const AttackFormulaBelt& belt) override;
};

// Logs the damage after each pipe node (IOffensivePipeNode) of the attacker, but only while the debug mode
// shows invisible things.
class DebugLogDamageModule : public WatchingDamageModule {
public:
    void HitCallback(const AttackFormulaBelt& belt) override;
};

// Drops an item at the first hit whose damage is higher than the threshold. Both are compared as sums of all
// kinds of damage. No stage uses it.
class DamageModuleDropItem : public WatchingDamageModule {
public:
    DamageTypes Threshold;
    std::shared_ptr<ItemData> ToDrop;
    bool Dropped = false;

    void Fields(FieldList& fields) override { fields.Add("Threshold", Threshold).Add("ToDrop", ToDrop); }
    void Start() override { Dropped = false; }
    DamageTypes Calculate(DamageTypes input) override;
};

// When a hit kills its target, moves the next object of `Summonees` to `LocatorToSummonAt`. No stage uses it.
class KillToSummon : public HitCallback {
public:
    std::vector<Ref<Object>> Summonees;
    int index = 0;
    Ref<Object> LocatorToSummonAt;
    Ref<FxManager> FxSummon;

    void Fields(FieldList& fields) override;
    void Callback(const AttackFormulaBelt& belt) override;
};

// --- The older callbacks, which get no arguments ---

class Hitcallback : public Component {
public:
    virtual void Callback() = 0;
};

class Hitcallbacks : public Component {
public:
    std::vector<Ref<Hitcallback>> Callbacks;

    void Fields(FieldList& fields) override { fields.Add("Callbacks", Callbacks); }
    void Add(Hitcallback& callback) { Callbacks.emplace_back(callback); }
    void Callback();
    void Clear() { Callbacks.clear(); }
};

}  // namespace redev::quastel
