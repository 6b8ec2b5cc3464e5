/*
 * Splits a monster's health into sections and plays the effects of a boss fight. The constructor
 * adds the sections up to the monster's full health and hooks a damage factor into its defence;
 * the destructor destroys that factor's object. The threshold functions turn a number of sections
 * into an amount of health. The visual effects come from shared objects, and are skipped while
 * those don't exist.
 */
#include "bullets/boss_phases.h"

#include "bullets/boss_effects.h"
#include "combat/defensive.h"
#include "combat/nearest_monsters.h"
#include "components/game/sfx.h"
#include "framework/collections.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"

namespace pellorin {

SpellSteps3::SpellSteps3(Monster& monster, std::vector<HealthSection> sections)
    : HealthSections(std::move(sections)), _monster(monster) {
    DamageScaler = CreateObject("DamageScaler").Add<pellorin::DamageScaler>();
    quastel::Defensive& defender = *monster.Defensive;
    defender.PostModules->AppendDistincly(*DamageScaler);
    // Starts from 0 so that only the sections count: 100 and 200 give 300, which
    // MonsterHealthCalculate then adjusts.
    defender.CurrentHealth.SetMax(0);
    for (HealthSection& section : HealthSections) {
        section.HealthResult = section.HealthOriginal;
        defender.CurrentHealth.SetMax(defender.CurrentHealth.max + section.HealthResult);
    }
    defender.CurrentHealth.SetMax(quastel::MonsterHealthCalculate(defender.CurrentHealth.max));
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

float SpellSteps3::GetThresholdAfter(int fought) const {
    // Counts from the other end of the list. With sections of 100, 200 and 300, one lost section
    // gives GetThreshold(2) = 300. If `fought` exceeds the number of sections, the index is
    // negative and the result is 0.
    return GetThreshold(CountOf(HealthSections) - fought);
}

void SpellSteps3::SpellCast() {
    if (SpellCardFx* effects = SpellCardFx::Instance.Get()) {
        const MonsterData2& kind = _monster->MonsterData;
        effects->Launch(kind.SpellCardBackgroundFx.empty() ? SpellCardFx::SceneOf(kind.TachieIndex)
                                                           : kind.SpellCardBackgroundFx);
    }
}

void SpellSteps3::SpellBreak() {
    if (SpellCardFx* effects = SpellCardFx::Instance.Get()) {
        effects->SpellBreakWithSfx(_monster->WorldPosition());
    }
}

// Does nothing for a monster with a single health section, because such a monster isn't a boss.
void SpellSteps3::Break() {
    if (HealthSections.size() < 2) {
        return;
    }
    if (BossDefeatFx* effects = BossDefeatFx::Instance.Get()) {
        effects->Defeat(_monster->WorldPosition());
    }
    if (const std::string& sound = _monster->MonsterData.DefeatSfx; !sound.empty()) {
        Sfx::PlayOneShot(sound, _monster->WorldPosition());
    }
}

}  // namespace pellorin
