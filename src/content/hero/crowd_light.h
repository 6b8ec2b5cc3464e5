#pragma once

#include "host/scene/object.h"

namespace content {

// Behind the hero, who would be lost among many who look as dark as he does: there he stands in a light. Made
// with him.
void AddCrowdLight(host::Object& hero);

}  // namespace content
