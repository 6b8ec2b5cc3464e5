#pragma once

#include <string>

namespace player {

// Fights the boss who is there with what he holds: until one of them has fallen, or the time is up. Empty
// when the hero has won; else how it ended. The state's "duel" tells what hit him.
std::string Duel(float seconds, bool cannotDie);

}  // namespace player
