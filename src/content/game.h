#pragma once

namespace content {

// Registers the game's scenes and asks for the first one. The window and the scripted player both begin here.
void BeginGame();

}  // namespace content
