#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/base/math.h"
#include "host/physics/collider.h"

namespace pellorin {

class Monster;

Vec2 HeroPlace();   // returns (0, 0) if there is no hero
bool IsHeroDown();  // returns true from the hero's death until he is back at his save point
// Returns the position of the monster's target: the hero, or, for an ally, the enemy closest to where the
// hero aims.
Vec2 TargetOf(const Monster& monster);
// Returns the point on the ground below this position, or nothing if there is none.
std::optional<Vec2> GroundBelow(Vec2 place);
// Returns true if the position is inside solid ground. One-way platforms don't count.
bool IsInGround(Vec2 place);
// Finds all ground in an area. Call this only once when you search for a free position, because each query is
// slow: it also checks all bodies nearby.
void FindGround(Area area, std::vector<Collider*>& found);
// Moves a monster to this position. If the position is on the ground, the monster stands on it.
void PlaceOnFeet(Monster& monster, Vec2 place);

}  // namespace pellorin
