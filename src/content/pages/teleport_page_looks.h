#pragma once

#include <vector>

#include "host/drawing/picture.h"

namespace content {

// A view of each teleport stop, in the order of their table.
std::vector<const host::Picture*> StopSnaps();

// The scene of the teleport page, and the pictures of its stops.
void RegisterTeleportPage();

}  // namespace content
