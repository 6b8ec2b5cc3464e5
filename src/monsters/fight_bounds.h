#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Keeps the monster's body within the sides of a fight and below its top, since blows don't count beyond.
void KeepWithin(Monster& monster, const host::Area& fight);
// The same in an arena while the arena is shut: shutters don't stop monsters that glide or dig, and the fixed
// camera doesn't show what is above its picture. The hero's allies come in, too, if they were still on their
// way.
void StayInArena(Monster& monster);

}  // namespace pellorin
