#pragma once

#include <vector>

#include "host/ui/canvas.h"

// What the sources of this folder ask of each other. Nobody else includes this.
namespace host {

// The active ones, those that are covered first: the ones in the world, then those over the screen.
const std::vector<Canvas*>& SortedCanvases();
// Whether it is drawn by itself, not among the siblings in another canvas.
bool HasOwnTurn(const Canvas& canvas);
// From the world to the screen's points, for what lies on the canvas.
Mat ScreenMapOf(const Canvas& canvas);
// The place in the space of an object whose world matrix leads to the screen by `toScreen`. False where the
// object is seen from its edge.
bool LocalPlace(const Mat& toScreen, const Object& object, Vec2 place, Vec2& local);

// What the groups from `object` upwards leave.
float AlphaAt(const Object* object);
bool CanBeHit(const Object* object);

void StartPointers();
void StepLayouts();

}  // namespace host
