#pragma once

#include "host/scene/object.h"

namespace content {

// The template of the older lists of stops: an atlas that has been folded too often.
host::Object& MakeStopList();

}  // namespace content
