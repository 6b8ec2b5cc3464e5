#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class Step;
}

namespace content {

// Builds what takes the hero from stage to stage in a battle: "DelayToTelport", and the two older pages below
// the canvas, "TelportingUIList" and "TelportingUI". Both are hidden; the first one's opener is awake. They
// are steps among the pages.
void BuildTravel(host::Object& canvas, redev::quastel::Step& pages);

}  // namespace content
