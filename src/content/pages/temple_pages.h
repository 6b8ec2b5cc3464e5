#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class Step;
}

namespace content {

// Builds what the hero needs to travel during a battle: the component "DelayToTelport", the two older pages
// "TelportingUIList" and "TelportingUI", and the component that opens the first page. Both pages are hidden
// at first. They are children of the canvas, and are added to the group `pages`.
void BuildTravel(host::Object& canvas, redev::quastel::Step& pages);

}  // namespace content
