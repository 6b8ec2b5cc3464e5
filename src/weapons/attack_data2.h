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

// An additional effect that happens when an attack hits. It belongs to an AttackData2.
class AttackDataHitCallback {
public:
    Ref<pellorin::Monster> Monster;

    virtual ~AttackDataHitCallback() = default;
    virtual void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) = 0;
    virtual void Initialize(Object& prefab, bool isHero) = 0;
    virtual void Disable(AttackData2& /*data*/, quastel::TriggerAttack_2& /*trigger*/) {}
    // If a monster uses this effect: adds the parts that its body must have.
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// The damage of a dish's attack, which depends on the level of the dish.
class DamageByLevel {
public:
    virtual ~DamageByLevel() = default;
    virtual float GetValueBy(const CuisineData& dish) const = 0;
    quastel::DamageTypes GetDamage(const CuisineData& dish) const {
        return quastel::DamageTypes::OfMass(GetValueBy(dish));
    }
};

// If the target is stunned, ends the stun and adds damage.
struct RemovingControl {
    int Damage = 0;
};

// Describes an attack: its damage, the kinds of weapon that it counts as, and its effects on the target. The
// tables contain the values; weapons, monsters and dishes can change them. Several attackers may share one
// AttackData2, whose functions `Calculate` and `Callback` run at each of their hits.
class AttackData2 : public quastel::IHitCallback2,
                    public quastel::IOffensivePipeNode,
                    public IColoredDescriber {
public:
    std::string ColliderName = "Any";  // name of the weapon's collider that uses this data
    Range Damage = 10;

    // The kinds of weapon that the attack counts as.
    bool IsDagger = false, IsRanged = false, IsMagic = false, IsShield = false, IsStaff = false,
         IsSpear = false, IsArrow = false, IsAxe = false, IsSword = false, IsMelee = false;
    bool IsBareHand = false, IsShotgun = false, IsHeroBullet = false;
    bool IsIntentionalAttack = false;  // started by the player, for example a punch or a kick

    // Which targets the attack can hit, and how often.
    float HitCooldown = 1;        // seconds until the same attack can hit the same target again
    bool OnEnableToReset = true;  // true: when it is enabled again, it can hit the same targets at once
    bool CorpseHarvester = false, ToHeroMinions = false;
    bool CanAttackBullet = true, RemoveBullets = false;
    bool CanIgniteGasoline = false, CanIngiteStaffBurst = false;

    // Effects on the target, in addition to the damage. If `HitStuck` is true, each hit stops the hero and
    // the target for a moment. Otherwise only a hit after a cooldown does this.
    bool HitStuck = false;
    std::shared_ptr<pellorin::DeBuff> DeBuff;
    float ControlDuration = 0;  // how long the target is stunned, in seconds
    std::shared_ptr<pellorin::ControlFx> ControlFx;
    std::shared_ptr<pellorin::RemovingControl> RemovingControl;
    std::shared_ptr<pellorin::Fx> Fx;
    std::string Sfx, SfxToHero;  // sounds of a hit; `SfxToHero` is used if the hero is hit
    std::shared_ptr<AttackDataHitCallback> CustomHit;
    int PushingForce = 0;
    float PushingDuration = 0;  // how long the target is pushed, in seconds
    int DamageToShield = 0;
    bool ShowingNumber = true;

    // Additional steps for calculating the damage.
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> PipelineNodes;
    std::shared_ptr<pellorin::DamageByLevel> DamageByLevel;  // for a dish; used instead of `Damage`
    Ref<pellorin::Monster> Monster;
    bool Log = false;

    explicit AttackData2(int damage = 10) : Damage(static_cast<float>(damage)) {}
    explicit AttackData2(const quastel::AttackData& oldData);

    // Finds the objects for the attack's effects in the attacker's template.
    void Initialize(Object& prefab, bool isHero);
    void Initialize(WeaponData2Base& weapon);
    void OnDisable(quastel::TriggerAttack_2& trigger);

    std::vector<std::string_view> Tags() const;  // returns the attack's kinds, such as sword; untranslated
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override;

    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
