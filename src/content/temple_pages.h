#pragma once

#include "host/scene/object.h"

namespace content {

// What takes the hero from stage to stage in a battle: "DelayToTelport", and the two older pages below the
// canvas, "TelportingUIList" and "TelportingUI". Both are hidden; the first one's opener is awake.
void BuildTravel(host::Object& canvas);

}  // namespace content
