#pragma once

#include "host/scene/object.h"

namespace content {

// While the hero talks to them, nobody of that company stands where he does: whoever would steps aside, and
// goes back to his place once he has left. What the hero does meanwhile is told in `listener.h`.
void MakeRoomForHero(host::Object& company);

// How far somebody still goes to the right for that; less than 0: to the left.
float WayOf(const host::Object& figure);

}  // namespace content
