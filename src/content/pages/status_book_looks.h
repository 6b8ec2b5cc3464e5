#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the template of the older status book, which lists all that the player has.
host::Object& MakeStatusBook();

}  // namespace content
