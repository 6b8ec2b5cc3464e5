#pragma once

#include "host/scene/object.h"

namespace content {

// Lets the last boss strike with his fork and his knife, so that the hero isn't safe on any platform. Which
// of them strikes, and how often, depends on the spell card.
void AddCutlery(host::Object& putrid);

}  // namespace content
