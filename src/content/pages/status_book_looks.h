#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the template of the older status book. It lists everything that the player owns.
host::Object& MakeStatusBook();

}  // namespace content
