/*
 * Sets a monster's maximum health from its basic data when the component is enabled, and fills it
 * up.
 */
#include "older_bosses/health_pipelines.h"

#include "combat/defensive.h"
#include "combat/nearest_monsters.h"

namespace redev::quastel::monsters {

quastel::Defensive& HealhMaxPipeline::Defensive() {
    if (!_Defensive) {
        _Defensive = Owner().GetBelow<quastel::Defensive>(true);
    }
    return *_Defensive;
}

void HealhMaxPipeline::Refresh() {
    RedevRadioData& health = Defensive().CurrentHealth;
    health.SetMax(MonsterHealthCalculate(redev::Calculate<float>(Belts, static_cast<float>(Origianl))));
    health.SetRate(1);
}

void HealhMaxPipelineMonster::OnEnable() {
    auto& pipeline = *Owner().Get<HealhMaxPipeline>();
    // The belt is removed before it is added, so enabling the monster repeatedly doesn't apply the
    // difficulty twice. A hero's `Defensive` goes without it.
    const Ref<Pipeline2BeltFloat> byDifficulty = Owner().GetOrAdd<AddingHealthByDifficulty>();
    std::erase(pipeline.Belts, byDifficulty);
    if (!pipeline.Defensive().IsHero) {
        pipeline.Belts.push_back(byDifficulty);
    }
    pipeline.SetEnabled(false);  // otherwise its `OnEnable` would refill the health
    // `Refresh` calculates from `Origianl`, so the value from the table must be stored first.
    pipeline.Origianl = monsterBasicData->Health;
    pipeline.Refresh();
    pipeline.Defensive().BasicScaler = monsterBasicData->DefensiveScaler;
}

void HealhMaxPipelineMonsterCreatureUtility::Fields(FieldList& fields) {
    fields.Add("monsterBasicData", monsterBasicData).Add("CreatureUtility", CreatureUtility);
}

// Takes the value of the table as it is, without belts or the increase for later playthroughs that
// HealhMaxPipeline applies.
void HealhMaxPipelineMonsterCreatureUtility::OnEnable() {
    CreatureUtility->Health.SetMax(static_cast<float>(monsterBasicData->Health));
    CreatureUtility->Health.SetRate(1);
}

}  // namespace redev::quastel::monsters
