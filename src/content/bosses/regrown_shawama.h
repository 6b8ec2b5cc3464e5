#pragma once

#include "host/scene/object.h"

namespace content {

// Places what is left of Shawama, whose meat always grows back: some time after his defeat a small one stands
// there, turns on its spit, and hurts nobody. `calm` is an inactive object. It is activated with him, and
// changes the music that has ended with the fight.
void PlaceRegrownShawama(host::Vec2 ground, host::Object& calm);

}  // namespace content
