#pragma once

// Shows a script in a window, and measures how much processor time its frames take.
namespace player {

// Returns false, and logs it, if there is no display.
bool OpenWatched();
// Call these before and after each frame of the game. They print each frame that took longer than players
// accept; what the script does in between doesn't count. Without a window they do nothing.
void BeginWatched();
void ShowWatched();
void TellCost();

}  // namespace player
