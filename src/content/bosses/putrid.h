#pragma once

#include "host/scene/object.h"

// The last boss, with all states that his fight plays. His object's own picture is his head.
namespace content {

void DressPutrid(host::Object& putrid);    // in the shaft
void DressLastForm(host::Object& putrid);  // in the arena, where he sits down in the end

}  // namespace content
