#pragma once

#include "engine/input_manager.h"

// The player's keys as the hero reads them, from the key scheme in use. None is pressed while there is none.
namespace redev::quastel {

// Once a frame of a battle, before the hero: finds out which scheme the player uses, and where he looks.
void UpdateKeySchemes();

namespace keys {

InputManager* Scheme();
bool Press(InputName name);  // held
bool Down(InputName name);   // since the last frame
bool Up(InputName name);
bool IsUsingJoystick();  // of either make

}  // namespace keys
}  // namespace redev::quastel
