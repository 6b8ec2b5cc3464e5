#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "host/drawing/screen.h"

struct SDL_Surface;

// Takes screenshots without a pause in the game: the frame is shown as usual, and its pixels can be
// compressed on another thread.
namespace host {

// Calls `develop` with a part of the next frame, in the window's own pixels and sharpness. Without a window
// it draws and calls at once. The photo lacks what is drawn from the order `end` on, such as the interface.
void TakePhoto(const PixelArea& part, std::function<void(std::shared_ptr<SDL_Surface>)> develop,
               int end = kDrawEnd);

// Returns the pixels as a PNG file; empty if that fails. Can run on any thread, since it takes longer than a
// frame.
std::vector<std::byte> PackPng(SDL_Surface& pixels);

}  // namespace host
