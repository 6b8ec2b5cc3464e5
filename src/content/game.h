#pragma once

#include <string>

namespace content {

// Registers the game's scenes and asks for the first one. The window and the scripted player both begin here.
void BeginGame();

// The message of a second start of the game: in the player's language, and in English, since the box in which
// it stands is drawn with the system's own fonts, which may lack the player's letters.
std::string IsOpenAlready();

}  // namespace content
