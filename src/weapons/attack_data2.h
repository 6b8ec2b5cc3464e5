#pragma once

#include <memory>
#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "combat/range.h"
#include "framework/text.h"

namespace redev::quastel {
class AttackData;
class TriggerAttack_2;
}  // namespace redev::quastel

namespace pellorin {

struct ControlFx;
class AttackData2;
class DeBuff;
class Monster;
class MonsterNeeds;
class WeaponData2Base;

// An additional effect of hits, which an AttackData2 can have.
class AttackDataHitCallback {
public:
    Ref<pellorin::Monster> Monster;

    virtual ~AttackDataHitCallback() = default;
    virtual void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) = 0;
    virtual void Initialize(Object& prefab, bool isHero) = 0;
    virtual void Disable(AttackData2& /*data*/, quastel::TriggerAttack_2& /*trigger*/) {}
    // Adds the parts that an attacking monster's body must have for this effect.
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// The damage of a dish's attack, by the dish's level.
class DamageByLevel {
public:
    virtual ~DamageByLevel() = default;
    virtual float GetValueBy(const CuisineData& dish) const = 0;
    quastel::DamageTypes GetDamage(const CuisineData& dish) const {
        return quastel::DamageTypes::OfMass(GetValueBy(dish));
    }
};

// Ends the target's stun, and adds damage if the target was stunned.
struct RemovingControl {
    int Damage = 0;
};

// Describes an attack: its damage, the kinds of weapon that it counts as, and its effects on the target.
// The tables set its values; weapons, monsters and dishes adjust them. Many attackers may share one
// AttackData2, and each of their hits calls it.
class AttackData2 : public quastel::IHitCallback2,
                    public quastel::IOffensivePipeNode,
                    public IColoredDescriber {
public:
    std::string ColliderName = "Any";  // name of the weapon's collider that strikes with this data
    Range Damage = 10;

    // The kinds of weapon that the attack counts as.
    bool IsDagger = false, IsRanged = false, IsMagic = false, IsShield = false, IsStaff = false,
         IsSpear = false, IsArrow = false, IsAxe = false, IsSword = false, IsMelee = false;
    bool IsBareHand = false, IsShotgun = false, IsHeroBullet = false;
    bool IsIntentionalAttack = false;  // the player has made it, like a punch or kick

    // Which targets the attack hits, and how often.
    float HitCooldown = 1;        // seconds until the same attack may hit the same target again
    bool OnEnableToReset = true;  // enabling the attack again lets it hit the same targets at once
    bool CorpseHarvester = false, ToHeroMinions = false;
    bool CanAttackBullet = true, RemoveBullets = false;
    bool CanIgniteGasoline = false, CanIngiteStaffBurst = false;

    // Effects of a hit besides damage.
    bool HitStuck = false;  // every hit stops hero and target for a moment; false: only after a cooldown
    std::shared_ptr<pellorin::DeBuff> DeBuff;
    float ControlDuration = 0;  // seconds of stun
    std::shared_ptr<pellorin::ControlFx> ControlFx;
    std::shared_ptr<pellorin::RemovingControl> RemovingControl;
    std::shared_ptr<pellorin::Fx> Fx;
    std::string Sfx, SfxToHero;  // sound events; SfxToHero replaces Sfx when the hero is hit
    std::shared_ptr<AttackDataHitCallback> CustomHit;
    int PushingForce = 0;
    float PushingDuration = 0;  // seconds for which the target is pushed
    int DamageToShield = 0;
    bool ShowingNumber = true;

    // Further steps of the damage calculation.
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> PipelineNodes;
    std::shared_ptr<pellorin::DamageByLevel> DamageByLevel;  // replaces Damage in the attacks of a dish
    Ref<pellorin::Monster> Monster;
    bool Log = false;

    explicit AttackData2(int damage = 10) : Damage(static_cast<float>(damage)) {}
    explicit AttackData2(const quastel::AttackData& oldData);

    // Finds the objects of the attack's effects among the children of the attacker's template.
    void Initialize(Object& prefab, bool isHero);
    void Initialize(WeaponData2Base& weapon);
    void OnDisable(quastel::TriggerAttack_2& trigger);

    std::vector<std::string_view> Tags() const;  // untranslated names of the weapon kinds
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
