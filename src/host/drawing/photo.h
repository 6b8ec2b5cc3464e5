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

// Takes a picture of a part of the next frame, and calls `develop` with it. `part` is in real pixels of the
// game's image, see `DrawnPixels`. If there is no window, this happens immediately. Things whose drawing
// order is `end` or higher aren't in the picture, for example the display.
void TakePhoto(const PixelArea& part, std::function<void(std::shared_ptr<SDL_Surface>)> develop,
               int end = kDrawEnd);

// Returns the pixels as the content of a PNG file. Returns an empty list if this fails. It takes longer than
// a frame, so it may also run on other threads.
std::vector<std::byte> PackPng(SDL_Surface& pixels);

}  // namespace host
