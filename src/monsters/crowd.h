#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters can pass through each other. But while they move they keep a small distance, so that the player
// sees how many there are, and which one attacks.
namespace pellorin {

class Monster;

// Returns the offset, in units, that keeps the monster away from other monsters on its side. Returns 0 for
// bosses with spell cards.
Vec2 AwayFromOthers(const Monster& monster);
// Returns the offset that keeps the monster away from the hero until it can attack again. If it stood inside
// the hero, its attacks would miss him. Returns 0 for a monster that hurts by touch.
Vec2 AwayFromHero(const Monster& monster);
// Returns a factor for a monster's speed, which keeps the monsters of a crowd apart. `ahead` is how strongly
// the others push the monster forwards (see AwayFromOthers). If they push it backwards, `ahead` is negative,
// and the monster becomes slower.
float SpeedFactorInCrowd(float ahead);

}  // namespace pellorin
