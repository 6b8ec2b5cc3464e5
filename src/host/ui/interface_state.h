#pragma once

#include <vector>

#include "host/ui/canvas.h"

// Functions for the sources of this folder. No other code includes this file.
namespace host {

// Returns the active canvases from back to front: first those in the world, then those over the screen.
const std::vector<Canvas*>& SortedCanvases();
// Returns true if the canvas is drawn separately, not as a child of another canvas.
bool IsDrawnSeparately(const Canvas& canvas);
// Returns the matrix that converts the world positions of this canvas's objects to points on the screen.
Mat ScreenMapOf(const Canvas& canvas);
// Converts a position on the screen to the local space of an object. `toScreen` is the transform from the
// world to the screen. Returns false if the object is seen from its edge and so can't be hit.
bool LocalPlace(const Mat& toScreen, const Object& object, Vec2 place, Vec2& local);

// AlphaAt returns the opacity of the object, and CanBeHit whether the pointer can hit it. Both depend on the
// canvas groups on the object and on its parents.
float AlphaAt(const Object* object);
bool CanBeHit(const Object* object);

void StartPointers();
void StepLayouts();

}  // namespace host
