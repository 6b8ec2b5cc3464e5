#pragma once

#include "host/scene/object.h"

namespace content {

// Returns true if the friends may stay away from this place, because the hero has heard everything that they
// say here. Returns false if other people stand here now, because there would be a gap between them without
// the friends. Also returns false at Simmer's own places and where people speak in bubbles, because the hero
// couldn't call the friends back there.
bool NeedsNoFriendsAt(const host::Object& place);

// Shows a telephone at the place of a `Company` while its friends are somewhere else and have nothing new to
// say. If the hero speaks to the telephone, they come back. `KeepOneOfEach` calls this for the places of
// friends.
void AddTelephone(host::Object& company);

}  // namespace content
