#pragma once

#include "host/scene/object.h"

namespace content {

// While the hero talks to them, nobody of that company stands where he does: whoever would, steps aside, the
// hero turns to the nearest, and they go back to their places once he has left. Who has roots, or is a thing,
// stays.
void MakeRoomForHero(host::Object& company);

// How far somebody still goes to the right for that; less than 0: to the left.
float WayOf(const host::Object& figure);

}  // namespace content
