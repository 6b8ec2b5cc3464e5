#pragma once

#include "framework/names.h"
#include "host/base/math.h"

// Monsters can pass through each other and through the hero. But those on foot don't stay inside, and others
// keep a small distance, so that the player sees the hero, how many monsters there are, and which one
// attacks.
namespace pellorin {

class Monster;

// Returns the offset, in units, that keeps the monster away from other monsters on its side. Returns 0 for
// bosses with spell cards.
Vec2 AwayFromOthers(const Monster& monster);
// Returns the offset that keeps a flying monster away from the hero until it can attack again. If the monster
// were inside the hero, its attacks would miss him. Returns 0 for a monster that hurts by touch.
Vec2 AwayFromHero(const Monster& monster);
// Moves a monster on foot sideways, out of the hero or out of other monsters on foot. Does nothing while an
// attack carries the monster. Monsters that hurt by touch may stay inside the hero. Bosses with spell cards
// may stay inside other monsters. Such a boss only steps out of the hero if it always walks, and only while
// it neither attacks nor casts a spell card.
void KeepArmsLength(Monster& monster, float dt);
// Does the same for all monsters. Call this after they have moved.
void KeepArmsLength(float dt);
// Returns true if the body of the hero or of another monster stops a monster on foot. `way` is negative to
// the left.
bool IsBlocked(const Monster& monster, float way);
// Returns a factor for a monster's speed, which keeps the monsters of a crowd apart. `ahead` is how strongly
// the others push the monster forwards (see AwayFromOthers). If they push it backwards, `ahead` is negative,
// and the monster becomes slower.
float SpeedFactorInCrowd(float ahead);

}  // namespace pellorin
