#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the template for the older lists of teleport stops. It looks like an old atlas that was folded many
// times.
host::Object& MakeStopList();

}  // namespace content
