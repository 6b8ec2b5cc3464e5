#pragma once

#include <vector>

#include "combat/damage_modules.h"

namespace pellorin {

class Monster;

// A section of a monster's health. Bosses have two for each spell card: one before the card, and one during
// it.
struct HealthSection {
    float HealthOriginal = 100, HealthResult = 100;
    int MinDuration = 20;    // shortest time in seconds that the spell card of this section lasts
    float DamageScaler = 1;  // factor for the damage of each hit in this section
};

// Reduces the damage that a monster takes while it casts a spell card.
class DamageScaler : public quastel::DamageModule {
public:
    float Scale = 1;

    quastel::DamageTypes Calculate(quastel::DamageTypes input) override { return input * Scale; }
};

// A monster's health in sections, and the effects of a boss fight. The list begins with the section that is
// fought last. The monster owns this object, and calls it when a spell card begins or breaks and when the
// monster dies.
class SpellSteps3 {
public:
    // always 0; older attacks still compare this value with the number of their health section
    static constexpr int Index = 0;

    std::vector<HealthSection> HealthSections;
    Ref<pellorin::DamageScaler> DamageScaler;

    // Sets the monster to full health.
    SpellSteps3(Monster& monster, std::vector<HealthSection> sections);
    ~SpellSteps3();

    float GetThreshold(int index) const;  // returns the total health of the last `index` sections
    // returns the health that the monster has left after it has lost `fought` sections
    float GetThresholdAfter(int fought) const;
    void SpellCast();   // shows the backdrop of the spell card
    void SpellBreak();  // removes the backdrop and all bullets
    void Break();       // called when the monster has died

private:
    Ref<Monster> _monster;
};

}  // namespace pellorin
