#pragma once

#include <limits>
#include <vector>

#include "host/base/math.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

namespace redev::quastel {

class Defensive;

// Living monsters around a place. Their souls don't count, nor do monsters that can't be hurt, nor a weak
// spot, which only marks a monster.
struct FindNearestMonster {
    static constexpr float kAnywhere = std::numeric_limits<float>::max();

    // Fills the list, the nearest first.
    static void Find(host::Vec2 place, std::vector<host::Ref<Defensive>>& list, float radius);
    static Defensive* First(host::Vec2 place, float radius = kAnywhere);  // null if there is none
};

// Whether the body belongs to a living older animal or monster that attacks the hero. These are in no list of
// defenders.
bool IsOlderEnemy(const host::Collider& body);

// The health on this journey of a monster that has `healthMax` on the first one.
float MonsterHealthCalculate(float healthMax);

}  // namespace redev::quastel
