#pragma once

#include "combat/damage_modules.h"

// In the past, older weapons wore out when they were used. Now their data contains no durability, so no
// weapon breaks, but these components still read the data.
namespace redev {
struct RuntimeWeapon;
}

namespace redev::quastel::arms {

class WeaponDurationChecker : public Component {
public:
    void WeaponBreak(const RuntimeWeapon* /*weapon*/, float /*lifeLose*/) {}
};

// A damage module for blades. Finds the weapon that would wear out.
class WeaponDurationConsume : public WatchingDamageModule {
public:
    bool MainHand = true;

    void Fields(FieldList& fields) override { fields.Add("MainHand", MainHand); }
    DamageTypes Calculate(DamageTypes input) override;
    const RuntimeWeapon* WeaponData() const;  // returns null if the hand is empty
};

}  // namespace redev::quastel::arms
