/*
 * Lets a newer Defensive decide about the health of an older animal. Start adds a damage module
 * that passes each damage on to the animal, and Update copies the resulting health.
 */
#include "wildlife/newer_defender.h"

#include "wildlife/plants.h"

namespace redev::quastel {

void OldSync::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("DefensiveStatus", DefensiveStatus);
}

void DefensiveToCreatureUtilityHealth::Fields(FieldList& fields) {
    fields.Add("CreatureUtility", CreatureUtility).Add("Defensive", Defensive);
}

void DefensiveToCreatureUtilityHealth::Start() {
    DamageModules& modules = *Defensive->PostModules;
    auto& feels = modules.Owner().GetOrAdd<TreePersonHurt>();
    feels.Linked = CreatureUtility->Owner().Get<IDefensive>();
    modules.AppendDistincly(feels);
}

// Heals the defender. Otherwise an animal that comes back would die at once.
void DefensiveToCreatureUtilityHealth::OnEnable() {
    if (Defensive) {
        Defensive->Heal();
    }
}

void DefensiveToCreatureUtilityHealth::Update(float) {
    // Replaces whatever the passed hit did to the animal's own health, so that a hit doesn't count
    // twice.
    CreatureUtility->Health.max = Defensive->CurrentHealth.max;
    CreatureUtility->Health.value = Defensive->CurrentHealth.value;
}

}  // namespace redev::quastel
