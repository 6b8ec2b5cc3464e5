#pragma once

#include "combat/damage_modules.h"

// Older weapons once wore out by use. Their records have no life any more, so that none ever breaks; these
// still watch them.
namespace redev {
struct RuntimeWeapon;
}

namespace redev::quastel::arms {

class WeaponDurationChecker : public Component {
public:
    void WeaponBreak(const RuntimeWeapon* /*weapon*/, float /*lifeLose*/) {}
};

// Lies among a blade's modules.
class WeaponDurationConsume : public WatchingDamageModule {
public:
    bool MainHand = true;

    void Fields(FieldList& fields) override { fields.Add("MainHand", MainHand); }
    DamageTypes Calculate(DamageTypes input) override;
    const RuntimeWeapon* WeaponData() const;  // none in an empty hand
};

}  // namespace redev::quastel::arms
