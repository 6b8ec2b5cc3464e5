#pragma once

#include <string>

namespace content {

// Registers the game's scenes and asks for the first one. The window and the scripted player both begin here.
void BeginGame();

// The message when somebody starts the game while it already runs. It is in the player's language and in
// English, because the system's fonts, in which the message box is drawn, may lack the player's letters.
std::string IsOpenAlready();

}  // namespace content
