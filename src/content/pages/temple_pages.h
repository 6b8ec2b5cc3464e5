#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class Step;
}

namespace content {

// Builds the pages and the component for travelling during a battle: "DelayToTelport", and the two older
// pages below the canvas, "TelportingUIList" and "TelportingUI". Both pages are hidden steps among `pages`;
// the component that opens the first one is active.
void BuildTravel(host::Object& canvas, redev::quastel::Step& pages);

}  // namespace content
