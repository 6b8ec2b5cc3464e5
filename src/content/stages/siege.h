#pragma once

#include "host/scene/object.h"

namespace content {

// The restaurant's first day at the capital's gate: pots that cook and crack, dishes, who helps, and what the
// display tells of them. The stage's map says where the pots stand.
void DressSiege(host::Object& ownPot);

}  // namespace content
