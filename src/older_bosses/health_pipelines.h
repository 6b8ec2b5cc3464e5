#pragma once

#include "combat/monster_basic_data.h"
#include "older_bosses/spell_steps.h"
#include "wildlife/creature_utility.h"

// How much health an older monster begins with.
namespace redev::quastel::monsters {

// Calculates a defender's maximum health: the belts change the original value, and playthroughs after the
// first one multiply the result. `Refresh` also refills the health.
class HealhMaxPipeline : public Component {
public:
    int Origianl = 100;
    std::vector<Ref<Pipeline2BeltFloat>> Belts;

    void Fields(FieldList& fields) override { fields.Add("Origianl", Origianl).Add("Belts", Belts); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    quastel::Defensive& Defensive();

private:
    Ref<quastel::Defensive> _Defensive;
};

// Sets the original health of the pipeline on the same object, and the defender's weaknesses, from the
// monster's row in the older table.
class HealhMaxPipelineMonster : public Component {
public:
    std::shared_ptr<MonsterBasicData> monsterBasicData;

    void Fields(FieldList& fields) override { fields.Add("monsterBasicData", monsterBasicData); }
    void OnEnable() override;
};

// Sets the maximum health of a monster that has a `CreatureUtility`.
class HealhMaxPipelineMonsterCreatureUtility : public Component {
public:
    std::shared_ptr<MonsterBasicData> monsterBasicData;
    Ref<quastel::CreatureUtility> CreatureUtility;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

}  // namespace redev::quastel::monsters
