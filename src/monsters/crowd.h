#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters can pass through each other and through the hero. But they don't stay inside, so that the player
// sees the hero, how many monsters there are, and which one attacks.
namespace pellorin {

class Monster;

// Returns the offset, in units, that keeps the monster away from other monsters on its side. Returns 0 for
// bosses with spell cards.
Vec2 AwayFromOthers(const Monster& monster);
// Moves the monster sideways, out of the hero or out of other monsters, so that the player can tell them
// apart. Does nothing while an attack carries the monster. Monsters that hurt by touch may stay inside the
// hero, and bosses with spell cards inside everybody.
void KeepArmsLength(Monster& monster, float dt);
// does so for all monsters that can move, after they have moved
void KeepArmsLength(float dt);
// Returns true if the hero or another monster is directly in the monster's way. `way` is negative to the
// left. Monsters that walk or crawl stop there.
bool IsBlocked(const Monster& monster, float way);
// Returns a factor for a monster's speed, which keeps the monsters of a crowd apart. `ahead` is how strongly
// the others push the monster forwards (see AwayFromOthers). If they push it backwards, `ahead` is negative,
// and the monster becomes slower.
float SpeedFactorInCrowd(float ahead);

}  // namespace pellorin
