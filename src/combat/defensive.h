#pragma once

#include <optional>
#include <typeindex>

#include "combat/damage_modules.h"
#include "combat/fight_frame.h"
#include "components/fx_manager.h"
#include "cuisine/debuff.h"
#include "framework/game_side.h"
#include "framework/gauge.h"
#include "framework/locomotion.h"
#include "host/drawing/sprite.h"

namespace pellorin {
class BulletHellTrigger;
class Cage;
}  // namespace pellorin

namespace redev::quastel {

class FactionDic;

// Makes its object a target, such as the hero, a monster or a crate. It stores the target's health and a
// factor for each kind of damage. While it is active, attacks find it in the list of its side (FactionDic).
// It also updates the effects that hits leave: stuns, debuffs and pushes. At 0 health or less the target is
// dead.
class Defensive : public Component, public IDefender, public IMortal {
public:
    static constexpr int kOrder = FightFrame::Wounds;

    // --- What an editor sets ---
    RedevRadioData CurrentHealth;
    Ref<host::Collider> Collider;
    // the object where effects and numbers appear; by default the object of this component
    Ref<Object> Position;
    DamageTypes BasicScaler = DamageTypes::One;
    Ref<DamageModules> PostModules;  // they change the damage after BasicScaler has changed it
    // seconds between a hit and its damage; until then the defender can dodge
    float DelayApplyingDuration = 0;
    bool IsHero = false;  // true: the defender is on the hero's side
    bool ShowingNumber = true;
    bool IsWaterShield = false;  // true: hits don't show the attack's effect on this defender
    bool IsWeaknessSpot = false;
    bool isSandBag = false;  // true: the health is always full
    bool UsingKindnessHealthComsumer = true;
    bool HitStuck = true;
    Ref<FxManager> DeadFx;
    Ref<redev::Locomotion> Locomotion;

    // --- The defender's state, which other classes read and change ---
    bool Active = false;
    Ref<pellorin::Monster> Monster;  // the monster to which this defender belongs; null if it isn't a monster
    FactionDic* Faction = nullptr;
    bool ApplyingAborted = false;  // true: delayed hits are cancelled
    bool IsCorpse = false;         // true: only attacks with IsCorpseHarvester can hit it
    float StunDuration = 0;        // seconds until the stun ends
    bool StunHitMark = false;
    std::shared_ptr<pellorin::BulletHellTrigger> BulletHellTrigger;  // detects the bullets of the other side
    std::shared_ptr<pellorin::ControlFx> ControlFx;                  // replaces the default stun effect
    std::shared_ptr<pellorin::FxToggleGameObject> DefaultStunningFx;
    int DotStack = 0;
    Ref<Object> PullingTo;
    int PullingForce = 5;
    std::shared_ptr<pellorin::Cage> Cage;  // the cage in which the defender is caught
    Vec2 PushingForce;
    float PushingDuration = 0;
    bool Log = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Activate(); }
    void Start() override;
    void Update(float dt) override { RuntimeUpdate(dt); }
    void OnDisable() override { Deactivate(); }

    // --- Creation ---
    static Defensive& Append(host::Collider& collider, bool isHero, Component& root);
    // Creates a breakable thing in the scene. The thing shakes and flashes when it is hit.
    static Defensive& CreateDefensiveStructure(Object& root, Sprite* sprite, host::Collider& collider,
                                               int health, bool isHero);
    void Setup();       // finds or creates the components that the defender needs
    void Initialize();  // registers the defender with its side, so that attacks find it
    void Initialize(redev::Locomotion* locomotion) override;

    // --- Queries ---
    bool IsAlive() const { return CurrentHealth.value > 0; }
    bool IsDead() const { return !IsAlive(); }
    float Health() const override { return CurrentHealth.value; }
    void Heal() override { CurrentHealth.value = CurrentHealth.max; }
    Vec2 WolrdPosition() const { return Place().XY(); }
    Vec3 Place() const;  // returns the world position of the object `Position`
    Area Bounds() const;
    bool IsMeat() const;
    bool IsHeroMinions() const;
    bool CanHurtBullets() const;
    host::Collider* OwnCollider() const override { return Collider.Get(); }

    // --- Sides ---
    void SetFaction(bool isHero);
    static FactionDic& GetFaction(bool isHero);
    void Activate();
    void Deactivate();

    // --- Hits ---
    void SendAttack2(Offensive* offensive);
    void AddModuleDistinctly(std::shared_ptr<DefensiveModule> module);  // lists the module once, at the end
    void Remove(const DefensiveModule& module);
    const std::vector<std::shared_ptr<DefensiveModule>>& Modules2() const { return _modules; }
    template <class T>
    T* FindModule() const {
        for (const auto& module : _modules) {
            if (T* found = dynamic_cast<T*>(module.get())) {
                return found;
            }
        }
        return nullptr;
    }
    DamageTypes DefensivePipeline(DamageTypes damage, Offensive& offensive);
    void HitCallback(const AttackFormulaBelt& belt);

    // --- Effects that hits leave ---
    bool TryStun(float duration);  // returns false if the last stun was too recent
    void ClearStun() { StunDuration = 0; }
    pellorin::FxToggleGameObject* StunFx() const;
    bool Stunned() const override { return StunFx() && StunFx()->Playing(); }
    Object* StunFxObject() const override { return StunFx() ? StunFx()->Transform() : nullptr; }
    void CreateStunFx();

    // If the defender already has a debuff of the same class, the new one replaces it and runs for its full
    // time.
    void AddDeBuff(std::shared_ptr<pellorin::DeBuff> debuff);
    void RemoveDeBuff(const pellorin::DeBuff& debuff);
    void ClearDeBuffs();
    std::vector<std::shared_ptr<pellorin::DeBuff>> DeBuffs() const;

    void SetVelocity(Vec2 velocity);
    void Die() { DotStack = 0; }
    // call this after a revival: the next death may then leave a corpse again
    void Revive() { _lastDead = false; }
    void RefreshFx();
    void RuntimeUpdate(float dt);

private:
    struct DeBuffInstance {
        std::type_index Kind;
        std::shared_ptr<pellorin::DeBuff> Data;
        std::shared_ptr<pellorin::FxItem> FxDuringItem;
        float Duration = 0;  // seconds left
        float Counter = 0;   // seconds until the next tick
    };

    std::vector<DeBuffInstance>::iterator FindDeBuff(std::type_index kind);
    void End(std::vector<DeBuffInstance>::iterator debuff);
    void UpdateDeBuffs(float dt);
    void UpdateStun(float dt);

    // `_modules` are the defender's modules. `_modulesRoom` is memory that ForEachInCopy reuses to copy them.
    std::vector<std::shared_ptr<DefensiveModule>> _modules, _modulesRoom;
    std::vector<DeBuffInstance> _debuffs;  // the latest debuff is at the end
    std::vector<std::type_index> _kindsRoom;
    std::optional<bool> _deadShown;
    bool _initialized = false, _isMeat = true, _lastDead = false, _lastStunning = false;
    float _immunityCounter = 0;
};

// Sets the side (the hero's or the monsters') of all defenders, attacks and bullets on its object and on the
// object's children.
class FactionAssigner : public Component {
public:
    bool BelongToHeroFaction = false;

    void Fields(FieldList& fields) override { fields.Add("BelongToHeroFaction", BelongToHeroFaction); }
    void OnEnable() override { Refresh(); }
    static FactionAssigner& Asgin(Component& root, bool isHero, Defensive& defensive);
    void Refresh();

private:
    std::optional<std::vector<Ref<Defensive>>> _Defensive;
    std::optional<std::vector<Ref<TriggerAttack_2>>> _TriggerAttack_2;
};

// Helps players who do little damage: a monster slowly loses health while the hero is close to it.
struct DPSHealthComsumer {
    static void Update(RedevRadioData& health, Vec2 position, float dt);
};

}  // namespace redev::quastel
