#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/base/math.h"
#include "host/physics/collider.h"

namespace pellorin {

class Monster;

Vec2 HeroPlace();   // the origin if there is no hero
bool IsHeroDown();  // true from the hero's death until he is back at his save point
// The hero; for an ally, the enemy nearest to the place at which the hero aims.
Vec2 TargetOf(const Monster& monster);
// Returns the ground below the place, or null if there is none.
std::optional<Vec2> GroundBelow(Vec2 place);
// Returns whether the place is inside solid ground. One-way platforms don't count.
bool IsInGround(Vec2 place);
// Finds the ground in an area. A search for a free place calls it once, because each query of the world would
// also look at all bodies nearby.
void FindGround(Area area, std::vector<Collider*>& found);
// Puts a monster at the place, standing on its feet if the place is on the ground.
void StandAt(Monster& monster, Vec2 place);

}  // namespace pellorin
