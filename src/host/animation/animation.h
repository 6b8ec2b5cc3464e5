#pragma once

namespace host {

// Joins a new world's frame: directors and animators move everything in its animation step.
void StartAnimation();

}  // namespace host
