#pragma once

#include <functional>
#include <span>

#include "host/drawing/text.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Vertex;

// Functions for the screen's renderer. Only the files in this folder include this header.
namespace host::device {

// Returns null if no frame is being drawn. So a call at the wrong time does no harm. Before it returns, it
// draws the background layers that were pasted (see collage.h), because the caller will draw next.
SDL_Renderer* Renderer();
bool IsInFrame();
// Returns how many real pixels there are for each point. The screen always has 1280 x 720 points.
float PixelsPerPoint();
// Returns true for the software renderer. Many copies of an image should then be drawn one by one, because
// the software renderer copies images faster than it draws triangles.
bool DrawsInMemory();
// Returns true if the background layers are combined before they are drawn (see collage.h). This is so if
// there is a window but no graphics card.
bool CombinesLayers();
// Returns the surface of the software renderer, with everything that was drawn until now. Returns null if
// there is a window, and while something is drawn to another target.
SDL_Surface* Memory();
// Draws triangles in plain colours, and blends them with what is behind them. Each triangle has three corners
// of its own in `corners`.
void FillTriangles(SDL_Surface& pixels, const SDL_Rect& limits, std::span<const SDL_Vertex> corners);

// Destroys the textures of all images. Call this before the renderer is destroyed.
void DropPictures();
// Call this when the size of the window changes. All images are rendered again for the new size. Until they
// are ready, the old ones are stretched.
void InvalidatePictures();
void DropPicture(int index);  // removes the texture of an image, because the content of the image has changed
void DropGlyphs();
// Copies new letters to their textures, so that they can be drawn from now on. Call this between two frames.
// Returns true if there were new letters.
bool SendGlyphs();
void IgnoreLetterTimeLimit();  // in this frame there is no time limit for making new letters
void DropSheets();

// Draws something that never changes. If there is a window, it is drawn only once, and then copied in each
// frame. After DropStill, or when the window's size changes, it is drawn again.
void DrawOnce(const std::function<void()>& draw);
void DropStill();

// Without a graphics card, OpenGL compiles a shader for each blend mode when the mode is used for the first
// time. This takes longer than a frame. So this function uses all blend modes of the game before a new window
// is shown. At the next start of the game the shaders come from a cache.
void PrecompileShaders(SDL_Renderer* renderer);

// Call this after each frame. Removes large images of earlier stages that weren't drawn for some time. So
// only the backgrounds of the last regions stay in memory. Images of the current stage stay, because
// rendering an image again takes longer than a frame, and a fight may need it.
void RemoveUnusedPictures();

// Where the pixels of a letter are on a texture. One texture contains many letters.
struct Glyph {
    SDL_Texture* Page = nullptr;  // null for a blank
    int X = 0, Y = 0, Width = 0, Height = 0;
    int Left = 0;         // distance from the pen to the letter's left edge
    int Above = 0;        // distance from the base line to the upper edge of the letter
    bool IsReady = true;  // false: the letter doesn't exist yet, and will be ready in one of the next frames
};

int FaceOf(bool bold, bool serif, FontRegion region);
// Returns the width of a letter with the size 1. This also works without a renderer.
float Advance(int face, char32_t letter);
// Returns the image of a letter. `outline` is the width of its outline in pixels, or 0. To draw a letter with
// an outline, first draw the image with the outline, then the image without it.
const Glyph& FindGlyph(int face, int pixels, int outline, char32_t letter);

}  // namespace host::device
