#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "host/base/math.h"

// Without a graphics card the sheets of the paper theatre take most of a picture's time: each fills the
// screen, and OpenGL paints even what others hide. So they are pasted together here and drawn as one.
// `paint.cpp` pastes; any other drawing first draws what was pasted before it (see Renderer).
namespace host::device {

// A picture's pixels, weakened by their alpha.
class Paper {
public:
    Paper(SDL_Surface& pixels, std::vector<SDL_Rect> solid, std::vector<SDL_Rect> mixed);

    const int Width, Height;
    const std::vector<SDL_Rect> Solid, Mixed;  // what shows of it

    const uint32_t* At(int x, int y) const { return &_pixels[static_cast<size_t>((y + 1) * _pitch + x + 1)]; }

private:
    int _pitch;
    std::vector<uint32_t> _pixels;  // with the edge once more on all sides, and room behind it
};

// Pixels on the screen, y down: the upper left corner and the ways along the upper and the left edge.
struct PaperPlace {
    Vec2 Corner, Right, Down;
};

// Mixes in colours that are weakened by their alpha already.
SDL_BlendMode WeakenedBlend();

void Paste(std::shared_ptr<const Paper> paper, const PaperPlace& place, const Color& tint);
void DrawPasted(SDL_Renderer* renderer);
// After a picture of the screen: the next one begins anew.
void EndCollage();
void DropCollages();

}  // namespace host::device
