#pragma once

#include <string>

namespace player {

// Plays what holds the hero in a stage: a boss who has to be called, a friend to bring up the mountain, a
// siege. Tries until it is over, or returns why that doesn't come. Does nothing in other stages. The hero may
// wake up elsewhere.
std::string PlaySetPiece();

}  // namespace player
