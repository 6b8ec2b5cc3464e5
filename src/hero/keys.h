#pragma once

#include "engine/input_manager.h"

// The player's keys. All code that moves the hero reads them here. `InputName` is what a key does. The player
// can choose the key for each name. If a name has no key, it never counts as pressed.
namespace redev::quastel {

// Finds out which key assignment the player uses, and where the player aims. Called once in each frame,
// before the hero is updated.
void UpdateKeySchemes();

namespace keys {

InputManager* Scheme();      // returns the current key assignment; null until the first frame of a battle
bool Press(InputName name);  // returns whether the player holds the key down
bool Down(InputName name);   // returns whether the player has pressed the key in this frame
bool Up(InputName name);
bool IsUsingJoystick();  // returns whether the player uses a controller

}  // namespace keys
}  // namespace redev::quastel
