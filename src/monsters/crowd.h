#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters pass through each other. So that one sees how many come, and who strikes, they take a little care
// not to stand inside each other while they move.
namespace pellorin {

class Monster;

// The way, in units, by which it leaves room for the others of its side. Bosses take no part.
Vec2 AwayFromOthers(const Monster& monster);
// Likewise from the hero, until it can attack again: inside him it would strike and shoot past him. Whose
// touch hurts goes on into him.
Vec2 AwayFromHero(const Monster& monster);
// How fast it goes on, as a part of its speed, if it would leave that room ahead, or behind it if negative:
// who is in front hurries, and who is behind falls back.
float PaceAmongOthers(float ahead);

}  // namespace pellorin
