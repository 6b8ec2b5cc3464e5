#pragma once

#include "host/scene/object.h"

namespace content {

// Returns whether the friends at this place needn't come back. This is true if the hero has heard everything
// that they say here, and nobody else stands here now. (Otherwise there would be a gap between the others.)
// It is false at Simmer's own places, and where people speak in bubbles, because the hero couldn't call them
// back there.
bool NeedsNoFriendsAt(const host::Object& place);

// Shows a telephone at the place of a `Company` while its friends are somewhere else and have nothing new to
// say. If the hero speaks to the telephone, they come back. `KeepOneOfEach` calls this for the places of
// friends.
void AddTelephone(host::Object& company);

}  // namespace content
