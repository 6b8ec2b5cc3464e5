#pragma once

#include <memory>
#include <string>
#include <vector>

#include "combat/damage_modules.h"

namespace pellorin {

// What the dishes in the stomach add to the hero, summed up.
struct GrowingStatus {
    int IncreaseAttackSpeedPercent = 0;
    int IncreaseDamagePercent = 0;
    int IncreaseWeaponNormalAttack = 0;  // damage of a weapon's basic attacks
    bool RemoveHitStuck = false;         // the hero's hits no longer hold him back
    int IncreaseCastingSpeed = 0;        // percent

    GrowingStatus operator+(const GrowingStatus& other) const;
    // Appends a line for each value that isn't 0.
    void GetDescription(std::vector<std::string>& lines) const;
};

// --- What each attack of the hero gets. They read the user status at every hit. ---

// The sums for basic attacks.
class AddtiveStatus : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
};

// The sums for all attacks.
class MultiplyStatus : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// What was bought in the buff shop.
class ExtraCuisineDamage : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// PENDING: ChainMelee, GlassCannon and WeightAttack, of the dishes of these names; DpsRecorder, which feeds
// the display of damage per second

// A bonus from the buff shop, for this run of the game.
class ExtraCuisine {
public:
    virtual ~ExtraCuisine() = default;
};
class ExtraDamage : public ExtraCuisine {
public:
    int Value = 0;  // percent
};

}  // namespace pellorin
