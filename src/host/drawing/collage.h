#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "host/base/math.h"

// Without a graphics card, drawing the stage's background layers takes most of a frame's time: each fills the
// screen, and OpenGL also paints the parts that other layers hide. So this code combines them into one image
// first. `paint.cpp` calls Paste; any other drawing first draws what was pasted before it (see Renderer).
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
    std::vector<uint32_t> _pixels;  // with a copy of the edge pixels around it, and spare space at the end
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
