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

// The older fighting code: attackers, receivers and records of creatures, older monsters and hand-held
// weapons. The newer attackers still have this record, too, for the kind of weapon and the base damage.
namespace redev::quastel {

class Faction;
class TriggerAttack_2;

// The targets that an attack may hit, seen from its own side. Flags.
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
    std::vector<std::shared_ptr<DotData>> DotDatas;  // the damage over time that a hit leaves

    bool IsMeleeAttack() const { return CanTriggerMeleeWeaponEffort; }
    bool IsRangeAttack() const { return CanTriggerRangeWeaponEffort; }
    bool IsMagicAttack() const { return CanTriggerMagicWeaponEffort; }
    void SetDamage2(int damage) { Damage = DamageTypes::OfMass(static_cast<float>(damage)); }
    void Apply(const pellorin::AttackData2& data);
    std::string DescribeTags() const;  // translated, joined with "/"
};

class IDefensive;
class IOffensive;

// The outcome of a hit.
struct AttackResult {
    Ref<IOffensive> Offensive;
    Ref<IDefensive> Defensive;
    DamageTypes Damage;
    int Effectiveness = 0;  // percent

    Vec3 PositionFrom() const;
    // Returns the health that a creature loses because it grows old.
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
    virtual const RedevRadioData* HealthGauge() const { return nullptr; }  // null for all but creatures
};

// Finds receivers with its collider.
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
    Ref<redev::Fx> HitEffect;  // shown at the target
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

// Hits the targets that its own filter or its record's filter allows.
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

// "火球：物理10/火焰2.5", as the older pages wrote it.
std::string AttackDescription(const AttackData& data);

}  // namespace redev::quastel
