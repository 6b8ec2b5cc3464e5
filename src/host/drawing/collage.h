#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "host/base/math.h"

// Combines the stage's background layers into one image before they are drawn. Without a graphics card,
// drawing them takes most of a frame's time: each layer fills the screen, and OpenGL also paints the parts
// that other layers hide. `paint.cpp` calls Paste; any other drawing first draws what was pasted before it
// (see Renderer).
namespace host::device {

// A picture's pixels, with colours premultiplied by alpha.
class Paper {
public:
    Paper(SDL_Surface& pixels, std::vector<SDL_Rect> solid, std::vector<SDL_Rect> mixed);

    const int Width, Height;
    const std::vector<SDL_Rect> Solid, Mixed;  // the visible parts: opaque, and partly transparent

    const uint32_t* At(int x, int y) const { return &_pixels[static_cast<size_t>((y + 1) * _pitch + x + 1)]; }

private:
    int _pitch;
    // The pixels, with a copy of the edge pixels around them, and spare space at the end.
    std::vector<uint32_t> _pixels;
};

// Where a background layer lies, in pixels of the screen, y down: the upper left corner, and vectors along
// the upper and the left edge.
struct PaperPlace {
    Vec2 Corner, Right, Down;
};

// The blend mode for colours that are premultiplied by alpha.
SDL_BlendMode WeakenedBlend();

void Paste(std::shared_ptr<const Paper> paper, const PaperPlace& place, const Color& tint);
void DrawPasted(SDL_Renderer* renderer);
// Call it after each frame.
void EndCollage();
void DropCollages();

}  // namespace host::device
