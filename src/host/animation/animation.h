#pragma once

namespace host {

// Adds the animation step to the frame of a new world. It updates all directors and animators.
void StartAnimation();

}  // namespace host
