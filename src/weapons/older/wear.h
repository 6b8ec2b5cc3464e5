#pragma once

#include "combat/damage_modules.h"

// Older weapons once wore out by use. Today their data has no durability, so no weapon breaks. These
// components still look at the data.
namespace redev {
struct RuntimeWeapon;
}

namespace redev::quastel::arms {

class WeaponDurationChecker : public Component {
public:
    void WeaponBreak(const RuntimeWeapon* /*weapon*/, float /*lifeLose*/) {}
};

// A damage module of blades. It looks up the weapon that would wear out.
class WeaponDurationConsume : public WatchingDamageModule {
public:
    bool MainHand = true;

    void Fields(FieldList& fields) override { fields.Add("MainHand", MainHand); }
    DamageTypes Calculate(DamageTypes input) override;
    const RuntimeWeapon* WeaponData() const;  // null if the hand is empty
};

}  // namespace redev::quastel::arms
