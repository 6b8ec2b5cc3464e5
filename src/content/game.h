#pragma once

#include <string>

namespace content {

// Registers the game's scenes and asks for the first one. The window and the scripted player both begin here.
void BeginGame();

// What a second start says in place of that: in the player's language, and in English, since the box in which
// it stands is drawn with the system's own fonts, which may lack his letters.
std::string IsOpenAlready();

}  // namespace content
