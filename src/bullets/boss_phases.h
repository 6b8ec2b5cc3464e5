#pragma once

#include <vector>

#include "combat/damage_modules.h"

namespace pellorin {

class Monster;

// One stretch of a monster's health. Bosses have two for each spell card: before it, and in it.
struct HealthSection {
    float HealthOriginal = 100, HealthResult = 100;
    int MinDuration = 20;    // seconds
    float DamageScaler = 1;  // how much of a hit counts in it
};

// Weakens all hits on a monster, as long as it casts a spell card.
class DamageScaler : public quastel::DamageModule {
public:
    float Scale = 1;

    quastel::DamageTypes Calculate(quastel::DamageTypes input) override { return input * Scale; }
};

// The health of a monster, section by section, and the effects of a boss's fight. The last section comes
// first in the list. The monster owns it, and tells it of its spell cards and of its death.
class SpellSteps3 {
public:
    static constexpr int Index = 0;  // older attacks ask in which section it is; it never moves on

    std::vector<HealthSection> HealthSections;
    Ref<pellorin::DamageScaler> DamageScaler;

    // Fills the monster's health.
    SpellSteps3(Monster& monster, std::vector<HealthSection> sections);
    ~SpellSteps3();

    float GetThreshold(int index) const;        // the health of that many sections
    float GetThresholdAfter(int fought) const;  // what is left of it after so many
    void SpellCast();                           // shows the picture behind the card
    void SpellBreak();                          // removes the picture, and all bullets
    void Break();                               // the monster has died

private:
    Ref<Monster> _monster;
};

}  // namespace pellorin
