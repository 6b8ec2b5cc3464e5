#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Builds objects that a spell card copies into the room. They are children of the boss's template.
void BuildRig(host::Object& prefab, std::string_view name);

}  // namespace content
