#pragma once

// While a page pauses the world behind it, a window draws the world once, as soon as the camera rests, and
// then copies that image. Don't use it for pages that change anything visible in the world.
namespace host {

void KeepWorldStill(bool isStill);
bool IsWorldHeld();  // true if KeepWorldStill(true) was called and the game is paused
// Draws the world normally for a moment, because something may have changed.
void PaintWorldAnew();

}  // namespace host
