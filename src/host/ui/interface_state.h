#pragma once

#include <vector>

#include "host/ui/canvas.h"

// What the sources of this folder ask of each other. Nobody else includes this.
namespace host {

// The active ones, those that are covered first.
const std::vector<Canvas*>& SortedCanvases();
// From the space in which the canvas's objects stand to the screen's points.
Mat ScreenMapOf(const Canvas& canvas);

void StepPointers(float dt);  // unscaled seconds
void StepLayouts();

}  // namespace host
