#pragma once

#include <functional>

#include "host/drawing/screen.h"

// Starts the host with or without a window, and runs its frames.
namespace host {

// Adds input, physics, animation, drawing, interface and sound to the frame. Must be called once for each new
// world. RunApp does this. The scripted player and tests of the whole game call it themselves, and then
// StepFrame as often as they need.
void StartHost();

// Opens the window, calls `begin`, and runs 60 frames per second until the player closes the window or the
// game quits. While the player uses another window, the game is paused. Returns the exit code of the program.
int RunApp(const WindowOptions& window, const std::function<void()>& begin);

// Draws this frame on the screen. If a page pauses the world and the player presses nothing, only a few
// frames per second are drawn, because the screen doesn't change.
void ShowFrame();

// Ends the program after this frame.
void Quit();

}  // namespace host
