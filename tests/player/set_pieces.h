#pragma once

#include <string>

namespace player {

// What a stage holds him with: a boss who has to be called, a friend to bring up the mountain, bells behind
// which its ways lie, a siege. Tries until it is over, or tells why that doesn't come. Nothing happens in
// other stages; he may wake up elsewhere.
std::string PlaySetPiece();

}  // namespace player
