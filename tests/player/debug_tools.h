#pragma once

#include <string>

namespace player {

// As the six letters do, which would also act in the game. Answers what is wrong; empty if nothing is.
std::string TurnDebugMode(bool on);

}  // namespace player
