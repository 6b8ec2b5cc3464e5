#pragma once

#include "engine/input_manager.h"

// The player's keys: whatever he does with the hero is asked here. They are the engine's named inputs, as the
// player has set them; a name that nothing answers to is never pressed.
namespace redev::quastel {

// Once a frame of a battle, before the hero: finds out which scheme the player uses, and where he looks.
void UpdateKeySchemes();

namespace keys {

InputManager* Scheme();      // in use; none until the battle's first frame
bool Press(InputName name);  // held
bool Down(InputName name);   // since the last frame
bool Up(InputName name);
bool IsUsingJoystick();  // of either make

}  // namespace keys
}  // namespace redev::quastel
