#pragma once

namespace host {

// Whether the last frame ended with a scene that came. Nothing in it has started yet, so that its pages would show
// blank for a blink: who draws keeps the last picture until the next frame.
bool SceneHasJustCome();

}  // namespace host
