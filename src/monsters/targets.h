#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/base/math.h"
#include "host/physics/collider.h"

namespace pellorin {

class Monster;

Vec2 HeroPlace();                       // the origin without a hero
bool IsHeroDown();                      // he has died, and isn't back at his save point
Vec2 TargetOf(const Monster& monster);  // the hero, or for his ally the enemy next to where he aims
// Where something falls to from there; none where it falls on and on.
std::optional<Vec2> GroundBelow(Vec2 place);
// A plank that one passes from below is none.
bool IsInGround(Vec2 place);
// Whoever seeks a place outside asks these, and not the world anew for each place: there it would look at all
// who stand about.
void FindGround(Area area, std::vector<Collider*>& found);
// Puts a monster there, on its feet if that is a point of the ground.
void StandAt(Monster& monster, Vec2 place);

}  // namespace pellorin
