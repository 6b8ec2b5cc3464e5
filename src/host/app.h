#pragma once

#include <functional>

#include "host/drawing/screen.h"

// Starts the host, with or without a window, and runs its frames.
namespace host {

// Adds every part of the host to the frame of a new world. The scripted player and tests of the whole game
// call this themselves, then StepFrame as often as they like.
void StartHost();

// Opens the window, calls `begin`, and plays 60 frames per second until the player closes the window or the
// game quits. While the player works in another window, the game is paused. Returns the program's exit code.
int RunApp(const WindowOptions& window, const std::function<void()>& begin);

// Draws this frame on the screen. While a page pauses the world and the player presses nothing, nothing
// changes on the screen, so it draws only a few frames per second.
void ShowFrame();

// Ends the program after this frame.
void Quit();

}  // namespace host
