#pragma once

#include "host/scene/object.h"

namespace content {

// While the hero talks to them, nobody of that company stands where he does: whoever would, steps aside, the
// hero turns to the nearest, and they go back to their places once he has left. Before a thing, or somebody
// who has roots, it is he who steps aside.
void MakeRoomForHero(host::Object& company);

// How far somebody still goes to the right for that; less than 0: to the left.
float WayOf(const host::Object& figure);

}  // namespace content
