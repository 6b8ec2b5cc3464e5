#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Builds the objects that a spell card copies into the room, below the boss's template.
void BuildRig(host::Object& prefab, std::string_view name);

}  // namespace content
