#pragma once

#include "combat/monster_basic_data.h"
#include "older_bosses/spell_steps.h"
#include "wildlife/creature_utility.h"

// The health with which an older monster begins.
namespace redev::quastel::monsters {

// Calculates the greatest health of a monster: the components in `Belts` change the original value, and later
// playthroughs raise the result. `Refresh` also refills the health.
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

// Reads the monster's health and weaknesses from the older table of monsters. The health becomes `Origianl`
// of the HealhMaxPipeline on the same object.
class HealhMaxPipelineMonster : public Component {
public:
    std::shared_ptr<MonsterBasicData> monsterBasicData;

    void Fields(FieldList& fields) override { fields.Add("monsterBasicData", monsterBasicData); }
    void OnEnable() override;
};

// Sets the maximum health of a monster with a `CreatureUtility`, and heals it completely.
class HealhMaxPipelineMonsterCreatureUtility : public Component {
public:
    std::shared_ptr<MonsterBasicData> monsterBasicData;
    Ref<quastel::CreatureUtility> CreatureUtility;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

}  // namespace redev::quastel::monsters
