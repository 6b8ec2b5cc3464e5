#include "combat/monster_basic_data.h"

#include "combat/defensive.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel {

void MonsterBasicData::FetachData() {
    if (const auto* defender = Prefab->GetBelow<Defensive>(true)) {
        DefensiveScaler = defender->BasicScaler;
    }
    if (const auto* creature = Prefab->GetBelow<CreatureUtility>(true)) {
        Health = static_cast<int>(creature->Health.max);
    }
    // If the template also has an IDefensive (older code), the scaler comes from there.
    if (const auto* older = Prefab->GetBelow<IDefensive>(true)) {
        DefensiveScaler = older->Scaler();
    }
}

}  // namespace redev::quastel
