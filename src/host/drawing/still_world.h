#pragma once

// While the world stands still behind a page, a window paints it once, as soon as the camera rests, and then
// copies that. Never behind pages that change what is seen of it.
namespace host {

void KeepWorldStill(bool isStill);
bool IsWorldHeld();  // and time stands still
// Paints the world anew for the next moments, since something may change all the same.
void PaintWorldAnew();

}  // namespace host
