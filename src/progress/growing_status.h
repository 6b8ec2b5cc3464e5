#pragma once

#include <memory>
#include <string>
#include <vector>

#include "combat/damage_modules.h"

namespace pellorin {

class Fx;

// Everything that the dishes in the stomach add to the hero's abilities, as sums.
struct GrowingStatus {
    int IncreaseAttackSpeedPercent = 0;
    int IncreaseDamagePercent = 0;
    int IncreaseWeaponNormalAttack = 0;  // extra damage of a weapon's basic attacks
    bool RemoveHitStuck = false;   // if true, the game doesn't stop for a moment when the hero hits something
    int IncreaseCastingSpeed = 0;  // in percent

    GrowingStatus operator+(const GrowingStatus& other) const;
    // Appends a line for each value that isn't 0.
    void GetDescription(std::vector<std::string>& lines) const;
};

// --- Bonuses for each attack of the hero. They read the user status at every hit. ---

// Adds the dishes' bonuses for basic attacks.
class AddtiveStatus : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
};

// Raises the damage of all attacks by the percentage that the hero's dishes add.
class MultiplyStatus : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// Adds the damage bonuses that were bought in the buff shop.
class ExtraCuisineDamage : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// The bonus of the dish ChainMelee. It applies to melee attacks for a moment after a weapon's chain hook has
// pulled the hero.
class ChainMelee : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// If the hero has eaten the dish GlassCannon, all attacks by him and his allies do more damage.
class GlassCannon : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
};

// The bonus of the dish WeightAttackRecipe. It applies to attacks while the dish is active. The monsters that
// are hit show an effect.
class WeightAttack : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    std::shared_ptr<Fx> _fx;  // created when it is needed for the first time
};

// Reports the hero's damage to the display of damage per second.
class DpsRecorder : public quastel::IHitCallback2 {
public:
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
