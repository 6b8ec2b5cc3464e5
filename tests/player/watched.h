#pragma once

// A script in a window, for somebody who watches, and what its pictures cost the processor.
namespace player {

// False, and logged, where there is no display.
bool OpenWatched();
// Around each frame of the game. Names each one that took longer than a player lets pass; what the script
// does in between doesn't count. Without a window it shows nothing.
void BeginWatched();
void ShowWatched();
void TellCost();

}  // namespace player
