#pragma once

namespace host {

// Adds the animation step to a new world's frame: it moves all directors and animators.
void StartAnimation();

}  // namespace host
