#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Keeps the monster's body between the sides of a fight's area and below its top, because hits don't count
// outside.
void KeepWithin(Monster& monster, const host::Area& fight);
// Keeps the monster inside an arena while the arena is shut, because shutters don't stop monsters that glide
// or dig, and the fixed camera doesn't show what is above. Allies of the hero who were still on their way are
// moved in, too.
void StayInArena(Monster& monster);

}  // namespace pellorin
