#pragma once

#include "host/scene/object.h"

namespace content {

// The restaurant's first day at the capital's gate: builds the pots that cook and crack, the dishes, the
// hero's helpers, and the display for all that. The stage's map says where the pots stand.
void DressSiege(host::Object& ownPot);

}  // namespace content
