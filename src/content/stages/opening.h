#pragma once

#include "host/scene/object.h"

namespace content {

// How a new game opens: Simmer, who stands beside the place, puts the hero together there.
host::Object& PlaceOpening(host::Vec2 place);

}  // namespace content
