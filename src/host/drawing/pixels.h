#pragma once

#include "host/drawing/textures.h"

namespace host::device {

// Creates the pixels of a picture, which is the slow part of making a texture. Needs no renderer, so it can
// run on any thread. `texture` says how the pixels must look; this function sets its size and other
// properties. Returns null if the picture can't be read; otherwise the caller must free the surface.
SDL_Surface* MakePixels(const Picture& picture, float scale, Texture& texture);

}  // namespace host::device
