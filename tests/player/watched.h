#pragma once

// A script in a window, for somebody who watches, and what its pictures cost the processor.
namespace player {

// False, and logged, where there is no display.
bool OpenWatched();
// Call them before and after each frame of the game. Prints each frame that took longer than players accept;
// what the script does in between doesn't count. Without a window it shows nothing.
void BeginWatched();
void ShowWatched();
void TellCost();

}  // namespace player
