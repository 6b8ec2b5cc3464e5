#pragma once

#include <limits>
#include <vector>

#include "host/base/math.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

namespace redev::quastel {

class Defensive;

// Finds living monsters around a place. It leaves out souls, monsters that can't be hurt, and weak spots,
// which are only a place on a monster's body.
struct FindNearestMonster {
    static constexpr float kAnywhere = std::numeric_limits<float>::max();

    // Fills the list with the monsters in the radius, the nearest one first.
    static void Find(host::Vec2 place, std::vector<host::Ref<Defensive>>& list, float radius);
    static Defensive* First(host::Vec2 place, float radius = kAnywhere);  // null if there is none
};

// Returns whether the collider belongs to a living enemy of the hero that uses the older code (IDefensive),
// for example an animal. FindNearestMonster doesn't find such enemies.
bool IsOlderEnemy(const host::Collider& body);

// Returns a monster's maximum health in the current game. `healthMax` is its maximum health in the first
// game; it is higher in New Game Plus.
float MonsterHealthCalculate(float healthMax);

}  // namespace redev::quastel
