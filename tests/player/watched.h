#pragma once

// A script in a window, for somebody who watches, and what its pictures cost the processor.
namespace player {

// False, and logged, where there is no display.
bool OpenWatched();
// After each frame of the game. Names each one that took longer than a player lets pass. Without a window it
// does nothing.
void ShowWatched();
void TellCost();

}  // namespace player
