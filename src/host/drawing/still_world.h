#pragma once

// While a page pauses the game, the world behind the page doesn't change. So the window draws the world once,
// as soon as the camera rests, and then copies that image. Don't use this for pages that change anything
// visible in the world.
namespace host {

void FreezeWorldImage(bool isStill);
bool IsWorldImageFrozen();  // true if FreezeWorldImage(true) was called and the game is paused
// Call this if something in the world may have changed. For a moment, the window then draws the world again
// in each frame, and doesn't copy the old image.
void RepaintWorld();

}  // namespace host
