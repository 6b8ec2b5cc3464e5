#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the template of the older lists of teleport stops, which looks like an atlas that has been folded too
// often.
host::Object& MakeStopList();

}  // namespace content
