#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters pass through each other, but keep a little apart while they move, so that the player sees how many
// there are, and which one strikes.
namespace pellorin {

class Monster;

// Returns the offset, in units, that keeps the monster away from others of its side. It is 0 for bosses with
// spell cards.
Vec2 AwayFromOthers(const Monster& monster);
// Returns the offset that keeps the monster away from the hero until it can attack again, because its attacks
// would miss if it stood inside him. It is 0 for a monster that hurts by touch.
Vec2 AwayFromHero(const Monster& monster);
// Returns the factor for a monster's speed in a crowd: the monster in front hurries, and the one behind slows
// down. `ahead` is how far `AwayFromOthers` leads forwards along the monster's way, or backwards if negative.
float PaceAmongOthers(float ahead);

}  // namespace pellorin
