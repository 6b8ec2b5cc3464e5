#pragma once

#include "host/drawing/textures.h"

namespace host::device {

// A picture's pixels, before the renderer takes them: the part of a texture that takes long. Needs no
// renderer, so any thread may ask. `texture` says how it is meant to look, and learns what it is like. None
// if the picture can't be read; else the caller frees them.
SDL_Surface* MakePixels(const Picture& picture, float scale, Texture& texture);

}  // namespace host::device
