#pragma once

#include "engine/joystick_buttons.h"
#include "host/scene/object.h"

namespace content {

// Returns the icons of the buttons, for both kinds of controllers.
redev::JoyStickButtons PadButtons();

// Makes the template of the page on which the player chooses the kind of controller.
host::Object& MakePadPage();

}  // namespace content
