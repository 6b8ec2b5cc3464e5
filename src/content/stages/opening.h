#pragma once

#include "host/scene/object.h"

namespace content {

// Builds the scene at the start of a new game. Simmer stands beside `place`, and puts the hero's body
// together there.
host::Object& PlaceOpening(host::Vec2 place);

}  // namespace content
