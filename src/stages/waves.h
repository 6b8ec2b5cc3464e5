#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/scene/ref.h"

namespace pellorin {

class Monster;
class MonsterData2;

// One wave of the siege: a list of all its monsters, and those that are alive at the moment. The stage
// chooses the pot that they attack.
struct TDTimeNode {
    std::vector<MonsterData2*> Monsters;                    // in the order in which they appear
    std::optional<std::vector<Ref<Monster>>> LiveMonsters;  // null until the wave has begun
    bool IsDone = false;
    float DamageDelay = 0;  // seconds until the attacked pot loses health; this only happens out of view
};

// Returns all waves in their order. None of them has begun yet. After the last wave, the first one comes
// again.
std::vector<TDTimeNode> TdTimeNodes();

}  // namespace pellorin
