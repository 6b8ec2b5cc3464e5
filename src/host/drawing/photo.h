#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "host/drawing/screen.h"

struct SDL_Surface;

// A picture of what the player sees, for which the game doesn't stand still: its pixels are packed by whoever
// has time.
namespace host {

// The world is without canvases, and without the sorting layer of what lies over it.
enum class Photographed { Screen, World };

// Draws a part of the screen once more, as sharp as the player sees it: in the pixels that the drawing
// covers.
void TakePhoto(const PixelArea& part, const std::function<void(std::shared_ptr<SDL_Surface>)>& develop,
               Photographed what = Photographed::Screen);

// As a PNG file; empty if that fails. For any thread, since it takes longer than a frame.
std::vector<std::byte> PackPng(SDL_Surface& pixels);

}  // namespace host
