#pragma once

#include "engine/input_manager.h"

// The player's keys: all that the player does with the hero is read here. They are the engine's named inputs,
// as the player has set them; a name without a key is never pressed.
namespace redev::quastel {

// Runs once a frame, before the hero: finds out which key scheme the player uses, and where the player looks.
void UpdateKeySchemes();

namespace keys {

InputManager* Scheme();      // in use; none until the battle's first frame
bool Press(InputName name);  // held
bool Down(InputName name);   // since the last frame
bool Up(InputName name);
bool IsUsingJoystick();  // of either make

}  // namespace keys
}  // namespace redev::quastel
