#pragma once

#include <string>

namespace content {

// Registers the game's scenes and asks for the first one. The window and the scripted player both begin here.
void BeginGame();

// What a second start says in place of that, in the player's language.
std::string IsOpenAlready();

}  // namespace content
