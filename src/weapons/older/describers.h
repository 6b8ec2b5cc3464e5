#pragma once

#include "framework/locomotion.h"
#include "host/scene/object.h"

// The descriptions of weapons on the older menu pages. Each describer is a component of a weapon, and adds
// one line to the description. It keeps a pointer to the attack that this line describes.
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
        : _finds(finds), _describesCooldown(tellsCooldown), _before(before) {}
    TriggerAttack_2* Attack() const;

private:
    Finder _finds;
    bool _describesCooldown;
    std::string_view _before;  // untranslated text that comes before the description of the attack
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

// Describes the bullet that the weapon shoots after charging.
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
