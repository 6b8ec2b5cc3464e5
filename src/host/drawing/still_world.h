#pragma once

// While a page pauses the world behind it, a window draws the world once, as soon as the camera rests, and
// then copies that picture. Don't use it for pages that change anything visible in the world.
namespace host {

void KeepWorldStill(bool isStill);
bool IsWorldHeld();  // and time is paused
// Draws the world normally for a moment, because something may have changed.
void PaintWorldAnew();

}  // namespace host
