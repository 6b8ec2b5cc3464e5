#pragma once

#include <functional>
#include <span>

#include "host/drawing/text.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Vertex;

// The renderer behind the screen, as the files of this folder share it. Nothing else includes this.
namespace host::device {

// None outside a frame, so that a late drawing call does no harm. Draws what was pasted before, because the
// caller draws next.
SDL_Renderer* Renderer();
bool IsInFrame();
// Real pixels for each of the 1280 x 720 points.
float PixelsPerPoint();
// The software renderer: single copies are faster there than geometry.
bool DrawsInMemory();
// A window without a graphics card, where OpenGL paints with the processor.
bool PastesSheets();
// The picture that is drawn in memory; none in a window, and while the drawing goes elsewhere. Everything
// that was drawn before is on it.
SDL_Surface* Memory();
// Each three corners, in colours alone, mixed with what is there already.
void FillTriangles(SDL_Surface& pixels, const SDL_Rect& limits, std::span<const SDL_Vertex> corners);

// Before the renderer goes.
void DropPictures();
// The same at another size of the window: each is shown, stretched, until its new one is there.
void OutgrowPictures();
void DropPicture(int index);  // this one alone, when it shows something else
void DropGlyphs();
bool SendGlyphs();       // between two frames: those that are new, if any, can be drawn from now on
void GiveLettersTime();  // as much as they want, in this frame
void DropSheets();

// Draws something that stands still. In a window it is drawn once and copied from then on, until DropStill or
// another size.
void DrawOnce(const std::function<void()>& draw);
void DropStill();

// Where the processor paints, OpenGL first writes a program for each way to mix something in, and that takes
// longer than a frame. So a new window tries all ways that the game has, before anybody sees it. The next
// start finds them ready.
void Rehearse(SDL_Renderer* renderer);

// After each frame: large pictures of earlier stages that nothing has drawn for a while give their memory
// back, so that a game through many regions keeps only the sheets of the last ones. To make one anew takes
// longer than a frame, so what this stage has shown stays: it may come back in the midst of a fight.
void RestPictures();

// A letter's pixels on a page that holds many.
struct Glyph {
    SDL_Texture* Page = nullptr;  // none for a blank
    int X = 0, Y = 0, Width = 0, Height = 0;
    int Left = 0;         // from the pen to the left edge
    int Above = 0;        // from the base line up to the upper edge
    bool IsReady = true;  // or it comes in one of the next frames
};

int FaceOf(bool bold, bool serif, FontRegion region);
// The width of a letter of size 1. Needs no renderer.
float Advance(int face, char32_t letter);
// The outline, in pixels, is part of the image: it is drawn below the letter itself.
const Glyph& FindGlyph(int face, int pixels, int outline, char32_t letter);

}  // namespace host::device
