#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Keeps the monster's body below the top of the fight's area and between its sides, because hits outside of
// this area don't count.
void KeepWithin(Monster& monster, const host::Area& fight);
// Keeps the monster inside an arena while the arena is closed. Its doors don't stop monsters that glide or
// dig, and the camera, which doesn't move, doesn't show what is higher up. Allies of the hero who are still
// outside are moved into the arena, too.
void StayInArena(Monster& monster);

}  // namespace pellorin
