#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the canvas that is in front of all scenes and exists as long as the program runs. It contains the
// pages, and the frame around the control under the pointer.
host::Object& MakeLastingCanvas();

// Makes the message that appears for a moment at the edge of this canvas.
host::Object& MakePopMessage();

}  // namespace content
