#pragma once

#include <string>

namespace content {

// Registers the game's scenes, and loads the first one. Both the window and the scripted player start here.
void BeginGame();

// Returns the message for somebody who starts the game while it already runs. It is in the player's language
// and also in English, because the system's font may not have the letters of the player's language.
std::string AlreadyOpenMessage();

}  // namespace content
