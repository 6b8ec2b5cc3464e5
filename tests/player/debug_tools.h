#pragma once

#include <string>

namespace player {

// Turns the developers' mode on or off. Players type six letters for that, but in a script these would also
// act in the game. Returns what is wrong, or nothing.
std::string TurnDebugMode(bool on);

}  // namespace player
