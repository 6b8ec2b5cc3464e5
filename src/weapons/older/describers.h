#pragma once

#include "framework/locomotion.h"
#include "host/scene/object.h"

// The descriptions of weapons, shown beside their names on older menu pages. Each describer is a component of
// a weapon. It adds a line to the description, and caches the attack that this line is about.
namespace redev::quastel {
class TriggerAttack_2;
}

namespace redev::quastel::arms {

class ChargeToTrigger;

// Describes one attack of the weapon.
class AttackDescriber : public Component, public IDescribeForUI {
public:
    void Describe(std::string& text) const override;

protected:
    using Finder = TriggerAttack_2* (*)(Object& weapon);

    AttackDescriber(Finder finds, bool tellsCooldown, std::string_view before = {})
        : _finds(finds), _tellsCooldown(tellsCooldown), _before(before) {}
    TriggerAttack_2* Attack() const;

private:
    Finder _finds;
    bool _tellsCooldown;
    std::string_view _before;  // untranslated text before the attack's description
    mutable Ref<TriggerAttack_2> _TriggerAttack_2;
};

struct SimpleWeaponDescriber : AttackDescriber {
    SimpleWeaponDescriber();
};
struct WeaponDescriberWithCooldown : AttackDescriber {
    WeaponDescriberWithCooldown();
};
struct ExplodeHandDescriber : AttackDescriber {
    ExplodeHandDescriber();
};
struct AxeWaveDescriber : AttackDescriber {
    AxeWaveDescriber();
};
struct DashingAttackDescriber : AttackDescriber {
    DashingAttackDescriber();
};
struct BulletWeaponDescriber : AttackDescriber {
    BulletWeaponDescriber();
    void Describe(std::string& text) const override;
};

// Describes the bullet that the charged weapon shoots.
class ChargeToBulletDescriber : public Component, public IDescribeForUI {
public:
    std::string BulletName = "火球";

    void Fields(FieldList& fields) override { fields.Add("BulletName", BulletName); }
    void Describe(std::string& text) const override;

private:
    mutable Ref<ChargeToTrigger> _ChargeToTrigger;
    mutable Ref<TriggerAttack_2> _BulletTriggerAttack, _TriggerAttack_2;
};

}  // namespace redev::quastel::arms
