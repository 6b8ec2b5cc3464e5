#pragma once

#include "host/scene/object.h"

// Putrid, the last boss, with all states that his fight plays. His object's own picture is his head.
namespace content {

void DressPutrid(host::Object& putrid);    // in the shaft
void DressLastForm(host::Object& putrid);  // in the arena, where Putrid sits down in the end

}  // namespace content
