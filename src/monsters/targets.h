#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/base/math.h"
#include "host/physics/collider.h"

namespace pellorin {

class Monster;

Vec2 HeroPlace();                       // the origin without a hero
bool IsHeroDown();                      // the hero has died, and isn't back at his save point yet
Vec2 TargetOf(const Monster& monster);  // the hero, or for his ally the enemy next to where he aims
// The place where something lands that falls from there; none if it falls on and on.
std::optional<Vec2> GroundBelow(Vec2 place);
// Planks don't count as ground here.
bool IsInGround(Vec2 place);
// The ground in an area. A search for a free place asks for it once, because each question to the world would
// look at all bodies that stand about, too.
void FindGround(Area area, std::vector<Collider*>& found);
// Puts a monster there, on its feet if that is a point of the ground.
void StandAt(Monster& monster, Vec2 place);

}  // namespace pellorin
