#pragma once

#include <functional>

#include "host/drawing/screen.h"

// The program around the game: code that runs frames, with or without a window, begins here.
namespace host {

// Joins every part of the host to the frame of a new world. The scripted player and tests of the whole game
// call it themselves, then StepFrame as often as they like.
void StartHost();

// Opens the window, calls `begin`, and plays 60 frames a second until the player closes the window or the
// game quits; while he works in another window, everything waits. Returns the program's exit code.
int RunApp(const WindowOptions& window, const std::function<void()>& begin);

// Shows this frame to the player. While a page holds the world and the player touches nothing, there is
// nothing new to see, and a few pictures a second are enough.
void ShowFrame();

// Ends the program after this frame.
void Quit();

}  // namespace host
