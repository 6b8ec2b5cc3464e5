#pragma once

#include "host/scene/object.h"

namespace content {

// Whether the friends at this place needn't come back: the hero has heard everything that they say here, and
// nobody else stands here now. (If somebody does, a missing friend would leave a gap.) Returns false at
// Simmer's own places, and where people speak in bubbles, because the hero couldn't call them back there.
bool IsOverAt(const host::Object& place);

// Shows a telephone at the place of a `Company` while its friends have told everything and are elsewhere. If
// the hero speaks to the telephone, they come back. `KeepOneOfEach` calls this for the places of friends.
void LeaveTelephone(host::Object& company);

}  // namespace content
