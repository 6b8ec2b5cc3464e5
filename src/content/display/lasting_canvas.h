#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the canvas that lies over all scenes and lasts as long as the program. It holds pages, and the frame
// around the control under the pointer.
host::Object& MakeLastingCanvas();

// Makes the message that appears at the edge of the lasting canvas for a moment.
host::Object& MakePopMessage();

}  // namespace content
