#pragma once

// While a page pauses the game, the world behind the page doesn't change. So the window draws the world once,
// as soon as the camera rests, and then copies that image. Don't use this for pages that change anything
// visible in the world.
namespace host {

void KeepWorldStill(bool isStill);
bool IsWorldHeld();  // true if KeepWorldStill(true) was called and the game is paused
// Draws the world normally for a moment, because something may have changed.
void PaintWorldAnew();

}  // namespace host
