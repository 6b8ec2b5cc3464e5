#pragma once

#include "host/scene/object.h"

namespace content {

// Builds the arena on the highway in which the hero fights the army's pyro. In the background hangs a lorry
// with a fish on its side. The pyro's fire grills this fish while he fights.
void DressPyrosArena(host::Object& actor);

}  // namespace content
