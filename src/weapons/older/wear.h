#pragma once

#include "combat/damage_modules.h"

// Components for older weapons that wear out. At present they have no effect, because the data of these
// weapons contains no durability.
namespace redev {
struct RuntimeWeapon;
}

namespace redev::quastel::arms {

class WeaponDurationChecker : public Component {
public:
    void WeaponBreak(const RuntimeWeapon* /*weapon*/, float /*lifeLose*/) {}
};

// A damage module for blades that wear out. At present it only looks up the weapon in the hand, and doesn't
// change anything.
class WeaponDurationConsume : public WatchingDamageModule {
public:
    bool MainHand = true;

    void Fields(FieldList& fields) override { fields.Add("MainHand", MainHand); }
    DamageTypes Calculate(DamageTypes input) override;
    const RuntimeWeapon* WeaponData() const;  // returns null if the hand is empty
};

}  // namespace redev::quastel::arms
