#pragma once

#include "host/scene/object.h"

namespace content {

// The template of the older book of all that the player has.
host::Object& MakeStatusBook();

}  // namespace content
