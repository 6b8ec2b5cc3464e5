#pragma once

#include <vector>

#include "combat/damage_modules.h"

namespace pellorin {

class Monster;

// A section of a monster's health. Bosses have two for each spell card: one before the card, and one during
// it.
struct HealthSection {
    float HealthOriginal = 100, HealthResult = 100;
    int MinDuration = 20;    // seconds
    float DamageScaler = 1;  // factor for hits in this section
};

// Weakens all hits on a monster, as long as it casts a spell card.
class DamageScaler : public quastel::DamageModule {
public:
    float Scale = 1;

    quastel::DamageTypes Calculate(quastel::DamageTypes input) override { return input * Scale; }
};

// The health of a monster in sections, and the effects of a boss's fight. The first element of the list is
// the last section of the fight. The monster owns this object, and calls it at its spell cards and its death.
class SpellSteps3 {
public:
    static constexpr int Index = 0;  // always 0; older attacks compare it with the number of a section

    std::vector<HealthSection> HealthSections;
    Ref<pellorin::DamageScaler> DamageScaler;

    // Sets the monster to full health.
    SpellSteps3(Monster& monster, std::vector<HealthSection> sections);
    ~SpellSteps3();

    float GetThreshold(int index) const;        // health of the last `index` sections
    float GetThresholdAfter(int fought) const;  // health that is left after `fought` sections
    void SpellCast();                           // shows the backdrop of the spell card
    void SpellBreak();                          // removes the backdrop, and all bullets
    void Break();                               // called when the monster has died

private:
    Ref<Monster> _monster;
};

}  // namespace pellorin
