#pragma once

#include "host/scene/object.h"

namespace content {

// Places what is left of Shawama, whose meat always grows back: some time after his defeat a small one stands
// there, turns on its spit, and hurts nobody. `calm` is an inactive object that
// starts other music, because the fight's music has ended. It is activated together with the small Shawama.
void PlaceRegrownShawama(host::Vec2 ground, host::Object& calm);

}  // namespace content
