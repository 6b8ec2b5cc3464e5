#pragma once

#include "engine/input_manager.h"

// The player's keys. All code that moves the hero reads them here, by the names of the engine's inputs. The
// player can change which key belongs to a name. A name without a key is never pressed.
namespace redev::quastel {

// Called once a frame, before the hero's update: finds out which key scheme the player uses, and where the
// player aims.
void UpdateKeySchemes();

namespace keys {

InputManager* Scheme();      // the current scheme; null until the battle's first frame
bool Press(InputName name);  // whether the key is held
bool Down(InputName name);   // whether the key was pressed in this frame
bool Up(InputName name);
bool IsUsingJoystick();  // whether the player uses a controller of either brand

}  // namespace keys
}  // namespace redev::quastel
