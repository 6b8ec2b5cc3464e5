#pragma once

#include <string>
#include <vector>

#include "combat/damage_types.h"
#include "components/fx.h"
#include "framework/gauge.h"
#include "framework/timers.h"
#include "host/physics/collider.h"
#include "localization/localization_manager.h"

namespace pellorin {
class AttackData2;
}

namespace redev {
class DotData;
}

// The older fighting code. It serves animals, older monsters and hand-held weapons: attackers (IOffensive),
// their targets (IDefensive), and the data of attacks. Newer attackers also have an AttackData, which says
// their kind of weapon and their base damage.
namespace redev::quastel {

class Faction;
class TriggerAttack_2;

// Flags for the targets that an attack may hit, as seen from the attacker's side.
enum FactionFilter : int { None = 0, Ally = 1, Neutral = 2, Enemy = 4, Self = 8, Basic = Neutral | Enemy };

class AttackData {
public:
    static constexpr std::string_view IsSwordString = "刀劍", IsArrowString = "弓箭", IsAxeString = "斧頭",
                                      IsSpearString = "槍矛", IsMeleeAttackString = "近戰",
                                      CanTriggerMagicWeaponEffortString = "魔法",
                                      CanTriggerRangeWeaponEffortString = "遠程";

    int Filter = FactionFilter::Basic;
    int Take = 10;
    DamageTypes Damage = DamageTypes::OfMass(10);
    TranslationRow Name;
    bool IsSword = false, IsShield = false, isDagger = false, IsAxe = false, IsStaff = false, IsSpear = false,
         IsArrow = false;
    bool HitStuck = true;
    bool CanTriggerMeleeWeaponEffort = false, CanTriggerRangeWeaponEffort = false,
         CanTriggerDotEffort = false, CanTriggerMagicWeaponEffort = false;
    std::vector<std::shared_ptr<DotData>> DotDatas;  // the damage over time that a hit causes

    bool IsMeleeAttack() const { return CanTriggerMeleeWeaponEffort; }
    bool IsRangeAttack() const { return CanTriggerRangeWeaponEffort; }
    bool IsMagicAttack() const { return CanTriggerMagicWeaponEffort; }
    void SetDamage2(int damage) { Damage = DamageTypes::OfMass(static_cast<float>(damage)); }
    void Apply(const pellorin::AttackData2& data);
    std::string DescribeTags() const;  // translated, joined with "/"
};

class IDefensive;
class IOffensive;

// The result of a hit.
struct AttackResult {
    Ref<IOffensive> Offensive;
    Ref<IDefensive> Defensive;
    DamageTypes Damage;
    int Effectiveness = 0;  // how much of the damage reached the target, in percent

    Vec3 PositionFrom() const;
    // Returns the damage that a creature takes because of its old age.
    static AttackResult Senescence(float damage, IDefensive& defensive);
};

class IHitCallback {
public:
    virtual ~IHitCallback() = default;
    virtual void HitCallback(const AttackResult& result) = 0;
};

class IOffensive : public IHitCallback {
public:
    virtual Vec3 PositionFrom() const = 0;
    virtual std::shared_ptr<quastel::AttackData> AttackData() const = 0;
    virtual Vec3 Velocity() const = 0;
};

class IDefensive {
public:
    virtual ~IDefensive() = default;
    virtual DamageTypes Scaler() const = 0;
    virtual void Hurt(const AttackResult& result) = 0;
    virtual host::Collider* Collider() const = 0;
    virtual const quastel::Faction* Faction() const = 0;
    virtual Vec3 Velocity() const = 0;
    virtual void SetVelocity(Vec3 velocity) = 0;
    // null by default; only creatures have a health gauge
    virtual const RedevRadioData* HealthGauge() const { return nullptr; }
};

// An attacker that finds its targets with its collider.
class ICaster : public redev::ICaster {
public:
    virtual int Filter() const = 0;
    virtual const quastel::Faction* Faction() const = 0;
    virtual const IDefensive* Self() const = 0;
};

// --- Attackers and casters that components create for themselves. They are entities, so that a Ref can point
// to them. ---

class PlainOffensive : public Entity, public IOffensive {
public:
    Ref<redev::Fx> HitEffect;  // is shown at the target
    Vec3 From, Speed;
    std::shared_ptr<quastel::AttackData> Data;

    Vec3 PositionFrom() const override { return From; }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Speed; }
    DamageTypes Damage() const { return Data->Damage; }
    void HitCallback(const AttackResult& result) override;
};

class Caster : public Entity, public ICaster {
public:
    Ref<host::Collider> Range;
    Ref<const IDefensive> Own;
    int OwnFilter = FactionFilter::Basic;
    const quastel::Faction* Side = nullptr;

    host::Collider* Collider() const override { return Range.Get(); }
    int Filter() const override { return OwnFilter; }
    const quastel::Faction* Faction() const override { return Side; }
    const IDefensive* Self() const override { return Own.Get(); }
};

// A melee attacker. It only hits targets that both its own filter and that of its AttackData allow.
class CasterMelee : public Caster, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Vec3 From;
    Ref<IHitCallback> HitCallbackListener;

    int Filter() const override { return OwnFilter | Data->Filter; }
    Vec3 PositionFrom() const override { return From; }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return {}; }
    void HitCallback(const AttackResult& result) override;
};

// Returns the text for an attack on the older pages, for example "火球：物理10/火焰2.5".
std::string AttackDescription(const AttackData& data);

}  // namespace redev::quastel
