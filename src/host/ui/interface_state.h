#pragma once

#include <vector>

#include "host/ui/canvas.h"

// Shared by the sources of this folder. Nothing else includes this.
namespace host {

// The active ones, those that are covered first: the ones in the world, then those over the screen.
const std::vector<Canvas*>& SortedCanvases();
// Whether the canvas is drawn by itself, not among the siblings in another canvas.
bool HasOwnTurn(const Canvas& canvas);
// From the world to the screen's points, for what lies on the canvas.
Mat ScreenMapOf(const Canvas& canvas);
// The place in the space of an object whose world matrix leads to the screen by `toScreen`. False where the
// object is seen from its edge.
bool LocalPlace(const Mat& toScreen, const Object& object, Vec2 place, Vec2& local);

// The opacity that the groups from `object` upwards leave, and whether they let the pointer hit it.
float AlphaAt(const Object* object);
bool CanBeHit(const Object* object);

void StartPointers();
void StepLayouts();

}  // namespace host
