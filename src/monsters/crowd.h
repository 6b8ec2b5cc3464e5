#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters pass through each other. They take a little care not to stand inside each other while they move,
// so that the player sees how many come, and which one strikes.
namespace pellorin {

class Monster;

// Returns the offset, in units, that keeps the monster away from others of its side. It is 0 for bosses with
// spell cards.
Vec2 AwayFromOthers(const Monster& monster);
// Returns the offset that keeps the monster away from the hero until it can attack again, because its attacks
// would miss if it stood inside him. It is 0 for a monster that hurts by touch.
Vec2 AwayFromHero(const Monster& monster);
// Returns the factor for a monster's speed. `ahead` is the distance by which the monster should get away from
// others in its way, or fall back if negative: the monster in front hurries, and the one behind slows down.
float PaceAmongOthers(float ahead);

}  // namespace pellorin
