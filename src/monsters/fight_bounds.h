#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Keeps the monster's body below the top of the fight's area and between its sides, because a monster outside
// of this area can't be hit.
void KeepWithin(Monster& monster, const host::Area& fight);
// Keeps the monster inside an arena while the arena is closed, because the doors don't stop monsters that
// glide or dig. Bosses also stay below the top of the view. Allies of the hero who are still outside are
// moved into the arena.
void StayInArena(Monster& monster);

}  // namespace pellorin
