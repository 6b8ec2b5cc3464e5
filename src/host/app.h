#pragma once

#include <functional>

#include "host/drawing/screen.h"

// Starts the host with or without a window, and runs its frames.
namespace host {

// Adds all parts of the host to the frame of a new world. The scripted player and tests of the whole game
// call this themselves. After that they call StepFrame as often as they need.
void StartHost();

// Opens the window, calls `begin`, and runs 60 frames per second until the player closes the window or the
// game quits. While the player uses another window, the game is paused. Returns the exit code of the program.
int RunApp(const WindowOptions& window, const std::function<void()>& begin);

// Draws this frame on the screen. While a page pauses the world and the player presses nothing, the screen
// doesn't change. So then this draws only a few frames per second.
void ShowFrame();

// Ends the program after this frame.
void Quit();

}  // namespace host
