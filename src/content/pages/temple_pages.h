#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class Step;
}

namespace content {

// Builds what the hero needs to travel during a battle: the component "DelayToTelport", and the two older
// pages "TelportingUIList" and "TelportingUI", which are children of the canvas. Both pages are hidden steps
// of `pages`. The component that opens the first one is active.
void BuildTravel(host::Object& canvas, redev::quastel::Step& pages);

}  // namespace content
