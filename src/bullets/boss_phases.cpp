#include "bullets/boss_phases.h"

#include "combat/defensive.h"
#include "monsters/monster.h"

namespace pellorin {

SpellSteps3::SpellSteps3(Monster& monster, std::vector<HealthSection> sections)
    : HealthSections(std::move(sections)), _monster(monster) {
    DamageScaler = CreateObject("DamageScaler").Add<pellorin::DamageScaler>();
    quastel::Defensive& defender = *monster.Defensive;
    defender.PostModules->AppendDistincly(*DamageScaler);
    // PENDING: more health in a new game plus (MonsterHealthCalculate)
    defender.CurrentHealth.SetMax(0);
    for (HealthSection& section : HealthSections) {
        section.HealthResult = section.HealthOriginal;
        defender.CurrentHealth.SetMax(defender.CurrentHealth.max + section.HealthResult);
    }
    defender.CurrentHealth.SetRate(1);
}

SpellSteps3::~SpellSteps3() {
    if (DamageScaler) {
        Destroy(&DamageScaler->Owner());
    }
}

float SpellSteps3::GetThreshold(int index) const {
    float sum = 0;
    for (int i = 0; i < index && i < static_cast<int>(HealthSections.size()); ++i) {
        sum += HealthSections[static_cast<size_t>(i)].HealthResult;
    }
    return sum;
}

void SpellSteps3::Break() {
    // PENDING: the effect and the sound of a boss's defeat
}

}  // namespace pellorin
