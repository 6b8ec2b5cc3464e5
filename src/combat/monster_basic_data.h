#pragma once

#include "combat/damage_types.h"
#include "engine/asset_lists.h"
#include "host/scene/object.h"

namespace redev::quastel {

// How much an older monster bears, as its template says.
struct MonsterBasicData : DataAsset {
    int Health = 100;
    DamageTypes DefensiveScaler = DamageTypes::One;
    Ref<Object> Prefab;

    void FetachData();  // reads both off the template, as far as that tells
};

}  // namespace redev::quastel
