#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "host/base/math.h"

// Combines the background layers of a stage into one image before they are drawn. This is for computers
// without a graphics card, where drawing the layers takes most of a frame's time: each layer is as large as
// the screen, and OpenGL would also paint the parts that other layers hide. `paint.cpp` passes each layer to
// Paste. The function `Renderer` calls DrawPasted, so that the layers are drawn before the things in front of
// them.
namespace host::device {

// The pixels of a picture. Their colours are already multiplied by alpha.
class Paper {
public:
    Paper(SDL_Surface& pixels, std::vector<SDL_Rect> solid, std::vector<SDL_Rect> mixed);

    const int Width, Height;
    // the visible parts: Solid are opaque, Mixed are partly transparent
    const std::vector<SDL_Rect> Solid, Mixed;

    const uint32_t* At(int x, int y) const { return &_pixels[static_cast<size_t>((y + 1) * _pitch + x + 1)]; }

private:
    int _pitch;
    // The pixels, with a copy of the edge pixels around the picture, because drawing also reads the
    // neighbours of each pixel. At the end there is some free space, because several pixels are read at once.
    std::vector<uint32_t> _pixels;
};

// The position of a background layer on the screen, in pixels; y goes down. `Corner` is the layer's upper
// left corner. `Right` and `Down` are vectors along its upper edge and its left edge.
struct PaperPlace {
    Vec2 Corner, Right, Down;
};

// Returns the blend mode for colours that are already multiplied by alpha.
SDL_BlendMode WeakenedBlend();

void Paste(std::shared_ptr<const Paper> paper, const PaperPlace& place, const Color& tint);
void DrawPasted(SDL_Renderer* renderer);
// Forgets the layers of this frame. Call this after each frame.
void EndCollage();
void DropCollages();

}  // namespace host::device
