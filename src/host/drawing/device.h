#pragma once

#include <functional>
#include <span>

#include "host/drawing/text.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Vertex;

// The screen's renderer, shared by the files of this folder. Nothing else includes this.
namespace host::device {

// Returns null outside a frame, so that a late drawing call does no harm. First draws the background layers
// that were pasted (see collage.h), because the caller draws next.
SDL_Renderer* Renderer();
bool IsInFrame();
// Real pixels for each of the 1280 x 720 points.
float PixelsPerPoint();
// True with the software renderer, which copies single images faster than it draws geometry.
bool DrawsInMemory();
// True in a window without a graphics card, where OpenGL draws on the processor.
bool PastesSheets();
// The surface behind the software renderer, with everything drawn so far; null in a window, and while the
// drawing goes to another target.
SDL_Surface* Memory();
// Each three corners are a triangle in plain colours, blended with what is below.
void FillTriangles(SDL_Surface& pixels, const SDL_Rect& limits, std::span<const SDL_Vertex> corners);

// Call it before the renderer is destroyed.
void DropPictures();
// Call it when the window's size changes. All pictures are made again in the new size; until then the old
// ones are stretched.
void OutgrowPictures();
void DropPicture(int index);  // drops one picture, because its content has changed
void DropGlyphs();
bool SendGlyphs();       // between two frames: makes new letters drawable; returns whether there were any
void GiveLettersTime();  // lifts the time limit for new letters in this frame
void DropSheets();

// Draws something that doesn't change. In a window it is drawn once and copied from then on, until DropStill
// or a change of the window's size.
void DrawOnce(const std::function<void()>& draw);
void DropStill();

// When OpenGL draws on the processor, it compiles a program for each blend mode at its first use, which takes
// longer than a frame. So a new window tries all modes of the game before it is shown. At the next start they
// are cached.
void Rehearse(SDL_Renderer* renderer);

// Call it after each frame. Frees large pictures of earlier stages that weren't drawn for a while, so that
// only the backgrounds of the last regions stay in memory. Pictures of this stage stay: to make one again
// takes longer than a frame, and a fight may need it.
void RestPictures();

// A letter's pixels on a texture that holds many letters.
struct Glyph {
    SDL_Texture* Page = nullptr;  // null for a blank
    int X = 0, Y = 0, Width = 0, Height = 0;
    int Left = 0;         // distance from the pen to the letter's left edge
    int Above = 0;        // distance from the base line up to the letter's upper edge
    bool IsReady = true;  // false: the letter isn't made yet, and comes in one of the next frames
};

int FaceOf(bool bold, bool serif, FontRegion region);
// The width of a letter of size 1. Needs no renderer.
float Advance(int face, char32_t letter);
// The outline (in pixels) is part of the image: draw it first, and the letter itself over it.
const Glyph& FindGlyph(int face, int pixels, int outline, char32_t letter);

}  // namespace host::device
