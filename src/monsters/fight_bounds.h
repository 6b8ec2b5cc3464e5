#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Its body stays within the sides of a fight and below its top, since blows don't count beyond.
void KeepWithin(Monster& monster, const host::Area& fight);
// The same in an arena, as long as that is shut: shutters don't stop monsters that glide or dig, and a
// picture that stands still doesn't show what is above it. The hero's allies come in, too, if they were still
// on their way.
void StayInArena(Monster& monster);

}  // namespace pellorin
