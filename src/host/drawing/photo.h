#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "host/drawing/screen.h"

struct SDL_Surface;

// A picture of what the player sees, for which the game doesn't stand still: the frame is shown all the same,
// and its pixels can be packed on another thread.
namespace host {

// Hands over a part of the next frame, as sharp as the player sees it: in the pixels that the drawing covers
// on the screen. Without a window it is drawn at once.
void TakePhoto(const PixelArea& part, std::function<void(std::shared_ptr<SDL_Surface>)> develop);

// The pixels as a PNG file; empty if that fails. For any thread, since it takes longer than a frame.
std::vector<std::byte> PackPng(SDL_Surface& pixels);

}  // namespace host
