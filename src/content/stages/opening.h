#pragma once

#include "host/scene/object.h"

namespace content {

// How a new game opens: Simmer stands beside `place`, and puts the hero together there.
host::Object& PlaceOpening(host::Vec2 place);

}  // namespace content
