#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "host/drawing/screen.h"

struct SDL_Surface;

// Takes screenshots without stopping the game. The frame is shown as usual, and its pixels can be compressed
// on another thread.
namespace host {

// Calls `develop` with a part of the next frame, in the real pixels of the window. If there is no window,
// draws and calls `develop` immediately. Things whose drawing order is `end` or higher aren't in the
// screenshot, for example the display.
void TakePhoto(const PixelArea& part, std::function<void(std::shared_ptr<SDL_Surface>)> develop,
               int end = kDrawEnd);

// Returns the pixels as the content of a PNG file. Returns an empty list if this fails. It takes longer than
// a frame, so it may also run on other threads.
std::vector<std::byte> PackPng(SDL_Surface& pixels);

}  // namespace host
