#pragma once

#include "host/drawing/textures.h"

namespace host::device {

// Makes a picture's pixels for the renderer: the slow part of making a texture. Needs no renderer, so it can
// run on any thread. Reads from `texture` how the pixels shall look, and fills in its size and other
// properties. Returns null if the picture can't be read; otherwise the caller frees the surface.
SDL_Surface* MakePixels(const Picture& picture, float scale, Texture& texture);

}  // namespace host::device
