#pragma once

#include <vector>

#include "host/ui/canvas.h"

// Shared by the sources of this folder. Nothing else includes this.
namespace host {

// The active canvases from back to front: first those in the world, then those over the screen.
const std::vector<Canvas*>& SortedCanvases();
// Whether the canvas is drawn by itself, not among the siblings in another canvas.
bool HasOwnTurn(const Canvas& canvas);
// The transform from the world to the screen's points, for objects on the canvas.
Mat ScreenMapOf(const Canvas& canvas);
// Converts a position on the screen to the space of an object; `toScreen` leads from the world to the screen.
// Returns false if the object is seen from its edge.
bool LocalPlace(const Mat& toScreen, const Object& object, Vec2 place, Vec2& local);

// The opacity that the groups on `object` and above give it, and whether they let the pointer hit it.
float AlphaAt(const Object* object);
bool CanBeHit(const Object* object);

void StartPointers();
void StepLayouts();

}  // namespace host
