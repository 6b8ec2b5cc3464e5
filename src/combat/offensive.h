#pragma once

#include "combat/bullet_result.h"
#include "combat/damage_modules.h"
#include "host/physics/collider.h"

namespace pellorin {
class AttackData2;
class Monster;
class WeaponData2Base;
}  // namespace pellorin

namespace redev::quastel {

class AttackData;
class DamageModuleHitFx;
class HeroMelee;
class TriggerAttack_2;

// Makes its object an attacker, such as a weapon's hit box, a bullet or an explosion. It stores the damage of
// a hit, and the callbacks that run at a hit. The trigger on the same object finds the targets, and the
// attack formula calculates the damage.
class Offensive : public Component {
public:
    // The data of the attack. If AttackData2 is null, the damage comes from the older AttackData. The kind of
    // weapon always comes from AttackData.
    std::shared_ptr<quastel::AttackData> AttackData;
    std::shared_ptr<pellorin::AttackData2> AttackData2;

    std::vector<Ref<quastel::HitCallback>> HitCallbacks;
    Ref<DamageModuleHitFx> HitFx;  // the default effect, which is shown if the attack's data has none
    std::vector<Ref<Pipeline2BeltBool>> HitStuckPipeline;  // can change whether a hit stops its target
    Ref<host::Collider> Collider;
    std::string ColliderName;

    // The owner of the attack: a monster, or the hero with the weapon or dish that he uses. The other
    // pointers are null.
    bool IsFromHero = false;
    Ref<pellorin::Monster> Monster;
    Ref<quastel::HeroMelee> HeroMelee;
    pellorin::WeaponData2Base* Weapon = nullptr;
    pellorin::CuisineData* Cuisine = nullptr;

    pellorin::BulletHellResult BulletResult;  // for bullets: the bullet that has hit

    // Properties of the attack, which damage modules and dishes check.
    bool IsElectricity = false, IsBasicWeaponAttack = false, IsSwordArt = false, IsDot = false,
         DontTriggerDot = false, StunHitMark = false, DontReplacing = false;
    bool IsCorpseHarvester = false;     // also hits corpses
    int ImpalerCounter = 0;             // number of hits since the attack was enabled
    float HitStuckCoolDownCounter = 0;  // seconds until the attack may cause a hit stop again
    bool Log = false;
    std::string LogMeeseage;

    void Fields(FieldList& fields) override;
    void Start() override;

    // Makes the collider's object an attacker. Adds a trigger that finds the targets: monsters if `isHero` is
    // true, otherwise the hero.
    static Offensive& Create(host::Collider& collider, bool isHero, int damage);
    static Offensive& Create(host::Collider& collider, bool isHero, float damage) {
        return Create(collider, isHero, static_cast<int>(damage));
    }
    // Creates an attacker on a new object, and connects it with the trigger.
    static Offensive& Create(int damage, TriggerAttack_2& triggerAttack);

    void Setup();
    // Makes the attack use the values of `record`. From then on, `record` can also change the damage of each
    // hit, and its callback is called after each hit.
    void Apply(std::shared_ptr<pellorin::AttackData2> record);

    // Returns the position from which the attack comes. This is the position of its object, unless
    // SetPositionFrom has set another one.
    Vec3 PositionFrom() const;
    void SetPositionFrom(Vec3 position);

    quastel::DamageModules& DamageModules();
    TriggerAttack_2* TriggerAttack();
    bool ShowingNumber() const;
    void SetShowingNumber(bool showing) { _showingNumber = showing; }
    bool IsHeroBullet() const;
    bool HitStuck() const;  // returns whether a hit stops its target for a moment

    // --- Nodes and callbacks of the attack's hits. Each is in its list once; adding it again moves it. ---
    const std::vector<std::shared_ptr<IOffensivePipeNode>>& IOffensivePipeNodes() const { return _pipeNodes; }
    const std::vector<std::shared_ptr<IHitCallback2>>& IHitCallbacks() const { return _hitCallbacks; }
    // Adds the nodes. Those with IsInsertingToHead run before all others.
    void Add(const std::vector<std::shared_ptr<IOffensivePipeNode>>& nodes);
    void AddOffensivePipeLineNode(std::shared_ptr<IOffensivePipeNode> node);  // adds the node at the end
    void Remove(const IOffensivePipeNode& node);
    void Add(const std::vector<std::shared_ptr<IHitCallback2>>& callbacks);
    void AddHitCallbackDistincly(std::shared_ptr<IHitCallback2> callback);
    void Remove(const IHitCallback2& callback);
    void ClearCallback() { _hitCallbacks.clear(); }

    // Passes the damage of a hit through the pipe nodes. After each node, appends the total damage to
    // `results`.
    DamageTypes Calculate(DamageTypes damage, Defensive& defensive, std::vector<float>& results);
    void HitCallback(const AttackFormulaBelt& belt);

    std::string Describe(int times = 1);  // returns the text about the damage for menus
    void Print() const;
    void UpdateWith(float dt);  // called in each frame, but only for the hero's attackers

private:
    std::vector<std::shared_ptr<IOffensivePipeNode>> _pipeNodes;
    std::vector<std::shared_ptr<IHitCallback2>> _hitCallbacks;
    // ForEachInCopy reuses this memory for its copies
    std::vector<std::shared_ptr<IOffensivePipeNode>> _pipeNodesRoom;
    std::vector<std::shared_ptr<IHitCallback2>> _hitCallbacksRoom;
    std::vector<Ref<quastel::HitCallback>> _hitComponentsRoom;
    Ref<quastel::DamageModules> _damageModules;
    Ref<TriggerAttack_2> _triggerAttack;
    Ref<Object> _positionFrom;
    Vec3 _position;
    bool _showingNumber = true;
};

}  // namespace redev::quastel
