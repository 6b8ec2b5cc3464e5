#pragma once

#include "engine/joystick_buttons.h"
#include "host/scene/object.h"

namespace content {

// The pictures of both makes' buttons.
redev::JoyStickButtons PadButtons();

// The template of the page on which the player names a controller's make.
host::Object& MakePadPage();

}  // namespace content
