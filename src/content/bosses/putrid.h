#pragma once

#include "host/scene/object.h"

// Putrid, the last boss, with all animation states of his fight. The sprite on his own object is his head.
namespace content {

void DressPutrid(host::Object& putrid);    // Putrid as he is in the shaft
void DressLastForm(host::Object& putrid);  // Putrid as he is in the arena, where he finally sits down

}  // namespace content
