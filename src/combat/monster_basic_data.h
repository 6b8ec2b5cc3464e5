#pragma once

#include "combat/damage_types.h"
#include "engine/asset_lists.h"
#include "host/scene/object.h"

namespace redev::quastel {

// The health and defence of an older monster. Both are read from its template.
struct MonsterBasicData : DataAsset {
    int Health = 100;
    DamageTypes DefensiveScaler = DamageTypes::One;
    Ref<Object> Prefab;

    void FetachData();  // reads health and defence from the template, if it has them
};

}  // namespace redev::quastel
