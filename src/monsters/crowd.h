#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters pass through each other. They take a little care not to stand inside each other while they move,
// so that the player sees how many come, and which one strikes.
namespace pellorin {

class Monster;

// The way, in units, by which it leaves room for the others of its side. Bosses take no part.
Vec2 AwayFromOthers(const Monster& monster);
// Likewise from the hero, until the monster can attack again: inside him it would strike and shoot past him.
// A monster whose touch hurts goes on into him.
Vec2 AwayFromHero(const Monster& monster);
// The part of its speed with which the monster goes on, if it would leave that room ahead, or behind it if
// negative: the one in front hurries, and the one behind falls back.
float PaceAmongOthers(float ahead);

}  // namespace pellorin
