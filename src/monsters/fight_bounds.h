#pragma once

#include "host/base/math.h"

namespace pellorin {

class Monster;

// Its body stays within the sides of a fight and below its top, since blows don't count beyond.
void KeepWithin(Monster& monster, const host::Area& fight);
// The same in an arena, as long as that is shut. Shutters don't stop who glides or digs, and a picture that
// stands still shows nobody above it. The hero's allies come in, too, if they were still on their way.
void StayInArena(Monster& monster);

}  // namespace pellorin
