#pragma once

#include <string>

namespace player {

// Plays the event that the hero must win to get on in a stage: a boss who has to be called, a friend to bring
// up the mountain, a siege. Tries until the event is over, or returns why it doesn't end. Does nothing in
// other stages. If the hero dies, he may wake up in another stage.
std::string PlaySetPiece();

}  // namespace player
