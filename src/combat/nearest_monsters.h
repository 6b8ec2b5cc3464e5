#pragma once

#include <limits>
#include <vector>

#include "host/base/math.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

namespace redev::quastel {

class Defensive;

// Living monsters around a place. What is left of dead ones doesn't count, nor does what can't be hurt, nor a
// weak spot, which only marks one of them.
struct FindNearestMonster {
    static constexpr float kAnywhere = std::numeric_limits<float>::max();

    // Fills the list, the nearest first.
    static void Find(host::Vec2 place, std::vector<host::Ref<Defensive>>& list, float radius);
    static Defensive* First(host::Vec2 place, float radius = kAnywhere);  // or none
};

// Whether that is the body of an animal or monster of the older kind that lives and is after the hero. These
// stand in no list of defenders.
bool IsOlderEnemy(const host::Collider& body);

// How much health a monster has that would have so much on a first journey.
float MonsterHealthCalculate(float healthMax);

}  // namespace redev::quastel
