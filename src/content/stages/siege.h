#pragma once

#include "host/scene/object.h"

namespace content {

// The first day of the restaurant at the capital's gate. Builds the pots, which cook and can crack, the
// dishes, the hero's helpers, and the display for all this. The stage's map says where the pots are.
void DressSiege(host::Object& ownPot);

}  // namespace content
