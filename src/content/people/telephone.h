#pragma once

#include "host/scene/object.h"

namespace content {

// Whether friends needn't appear at this place any more, because the hero has heard everything and nobody
// stands there now. (While others still stand there, a missing friend would leave a gap.) False at Simmer's
// own places, and where people speak in bubbles, since the hero couldn't call them back there.
bool IsOverAt(const host::Object& place);

// Shows a telephone at the place of a `Company` while its friends have told everything and are elsewhere. If
// the hero speaks to the telephone, they come back. `KeepOneOfEach` calls this for the places of friends.
void LeaveTelephone(host::Object& company);

}  // namespace content
