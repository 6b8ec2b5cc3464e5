#pragma once

#include "host/scene/object.h"

namespace content {

// Lies over all scenes while the program runs: pages, and the frame around what is pointed at.
host::Object& MakeLastingCanvas();

// The message on it that comes to the edge of the screen for a moment.
host::Object& MakePopMessage();

}  // namespace content
