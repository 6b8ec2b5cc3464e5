#pragma once

#include <vector>

#include "host/drawing/picture.h"

namespace content {

// Returns an image of each teleport stop, in the order of the table of stops.
std::vector<const host::Picture*> StopSnaps();

// Registers the scene of the teleport page, and the scene with the images of its stops.
void RegisterTeleportPage();

}  // namespace content
