#pragma once

#include <limits>
#include <vector>

#include "host/base/math.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

namespace redev::quastel {

class Defensive;

// Finds living monsters around a place. Leaves out souls, monsters that can't be hurt, and weak spots, which
// only mark a place on a monster's body.
struct FindNearestMonster {
    static constexpr float kAnywhere = std::numeric_limits<float>::max();

    // Fills the list, the nearest first.
    static void Find(host::Vec2 place, std::vector<host::Ref<Defensive>>& list, float radius);
    static Defensive* First(host::Vec2 place, float radius = kAnywhere);  // null if there is none
};

// Whether the collider belongs to a living enemy of the hero that uses the older code (IDefensive), such as
// an animal. FindNearestMonster doesn't find these.
bool IsOlderEnemy(const host::Collider& body);

// Returns a monster's maximum health in the current game. `healthMax` is its health in a first game; New Game
// Plus raises it.
float MonsterHealthCalculate(float healthMax);

}  // namespace redev::quastel
